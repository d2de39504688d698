import { DAY, HOUR } from '#base/durations';
import type { Direction, UnixSeconds } from '#records/units';
import type { Band, Prices } from '#service/prices/createPrices';
import { barStart } from '#service/prices/timeframes';
import type { Words } from '#service/words';
import type { Bot, BotReason, DcaBot, EndReason, GridBot, Halt } from './Bot';
import type { BotNote } from './BotDesk';
import {
  type BotOrder,
  type Closing,
  isDueAt,
  nearestStep,
  type Opening,
  quantityFor,
  type Stopping,
  type Way,
} from './BotOrder';
import { nextClose, nextLook } from './buySchedule';
import type { createBotTrader } from './createBotTrader';
import { dcaOrders, dealMargin, isFull } from './dcaRules';
import { gridAtStart, gridFollows, gridMargin, gridOrders, gridStart, isBeyondStop } from './gridRules';
import { atRisk, guardsOf, marginIn } from './guards';
import { nextReached } from './nextReached';
import { resultAt } from './resultAt';
import { signalsAt } from './signalsAt';
import { meanPrice, usualMove } from './usualMove';

interface RunnerOptions {
  readonly prices: Prices;
  readonly now: () => UnixSeconds;
  readonly trader: ReturnType<typeof createBotTrader>;
  /** Limit of its owner that keeps a bot from buying now, as a text; null if there is none. */
  readonly brakeOf: (bot: Bot) => Words | null;
  /** Whether the wallet has this margin for the bot, besides what others may still need. */
  readonly canBind: (bot: Bot, margin: number) => boolean;
  readonly note: (bot: Bot, type: BotNote['type'], reason: BotReason, text?: Words) => void;
  /** Notes and announces that a bot has stopped by itself. */
  readonly end: (bot: Bot, reason: EndReason) => void;
}

/** Highest slippage of a stop, as a fraction of its price, unless the market jumps over it. */
const MOST_SLIP = 0.0004;
/** Time until a bot tries again after a refusal. */
const REFUSAL_PAUSE = HOUR;
/** Time until a paused bot checks again whether a limit of its owner still applies. */
const LIMIT_PAUSE = HOUR / 12;

/** Time of the next action of a bot that waits for an exchange key. */
export const UNTIL_KEY = Number.POSITIVE_INFINITY;

export const NO_KEY: Words = {
  id: 'Tidak ada API key yang berlaku untuk akun bot ini.',
  en: "No valid API key for this bot's account.",
};
const NO_MARGIN: Words = { id: 'Margin tidak cukup (insufficient margin).', en: 'Insufficient margin.' };
const TOO_SMALL: Words = { id: 'Order di bawah minimum exchange.', en: "The order is below the exchange's minimum." };
const BEYOND_STOP: Words = { id: 'Harga sudah melewati stop loss.', en: 'The price is beyond the stop loss already.' };

const DIRECTIONS = ['long', 'short'] as const;

/** Whether a bot can still have orders at the exchange. */
export const isAlive = ({ status }: Bot): boolean => status === 'running' || status === 'paused';

const listed = new WeakMap<Bot, readonly BotOrder[]>();

/** All orders of a bot. They are cached, because a bot's record never changes. */
export function ordersOf(bot: Bot): readonly BotOrder[] {
  const known = listed.get(bot);
  if (known) return known;
  const own = !isAlive(bot) ? [] : bot.kind === 'grid' ? gridOrders(bot) : dcaOrders(bot);
  const orders = [...guardsOf(bot), ...own];
  listed.set(bot, orders);
  return orders;
}

/** Highest margin that a bot can need. */
export const mostMargin = (bot: Bot): number => (bot.kind === 'grid' ? gridMargin(bot) : dealMargin(bot));

const dayOf = (time: UnixSeconds): number => Math.floor(time / DAY);

const midnightAfter = ({ today }: Bot): UnixSeconds => (today.day + 1) * DAY;

/** A bot that is activated now. Its figures begin at zero. */
const activated = <Kind extends Bot>(bot: Kind, now: UnixSeconds): Kind => ({
  ...bot,
  begunAt: bot.activatedAt === null ? bot.begunAt : now,
  activatedAt: null,
  earned: 0,
  opened: 0,
  closed: 0,
});

const isSame = (one: BotOrder, other: BotOrder) =>
  one.act === other.act && one.price === other.price && one.on === other.on;

/** Calculates the next state of a bot when the price or the clock makes it act. */
export function createBotRunner({ prices, now, trader, brakeOf, canBind, note, end }: RunnerOptions) {
  const lastPrice = ({ pair }: Bot) => prices.priceOf(pair, now());

  /** Price at which a bot buys or sells at the market. */
  function marketPrice({ pair }: Bot, act: 'open' | 'close', direction: Direction): number {
    const { bid, ask } = prices.quote(pair, now());
    return (act === 'open') === (direction === 'long') ? ask : bid;
  }

  /**
   * Fill price of an order that was reached within a second: its own one for a limit, otherwise a slightly worse one.
   */
  function priceWithin({ pair }: Bot, { on, price }: BotOrder, isLimit: boolean, { low, high }: Band): number {
    const slip = isLimit ? 0 : price * MOST_SLIP;
    return Math.min(Math.max(nearestStep(pair, on === 'fall' ? price - slip : price + slip), low), high);
  }

  function refused<Kind extends Bot>(bot: Kind, text: Words): Kind {
    note(bot, 'refused', 'plan', text);
    return { ...bot, wakesAt: now() + REFUSAL_PAUSE };
  }

  /**
   * Pauses a bot that may not buy because of a limit of its owner, or without an exchange key. It still sells, and
   * continues by itself.
   */
  function resting(bot: Bot, limit: Words): Bot {
    note(bot, 'paused', 'plan', limit);
    return { ...bot, status: 'paused', wakesAt: limit === NO_KEY ? UNTIL_KEY : now() + LIMIT_PAUSE };
  }

  // Selling

  /** Ends a deal if all its lots are closed. The next one begins a second later at the earliest. */
  function afterSale(bot: Bot): Bot {
    if (bot.kind === 'grid' || bot.lots.length > 0) return bot;
    const wakesAt = bot.status === 'running' ? nextLook(bot, now() + 1) : bot.wakesAt;
    return { ...bot, best: null, from: bot.earned, wakesAt };
  }

  function sellAll(bot: Bot, reason: BotReason, priceOf = (side: Direction) => marketPrice(bot, 'close', side)): Bot {
    let after = bot;
    for (const direction of DIRECTIONS) {
      const leg = after.lots.filter((lot) => lot.direction === direction);
      if (leg.length > 0) after = trader.close(after, leg, priceOf(direction), reason);
    }
    return afterSale(after);
  }

  function lossOf(bot: Bot, { reason, price: level, on }: Stopping, limit: number, price: number): number {
    if (reason === 'liquidation') return limit;
    if (reason === 'rcb_daily_loss') return bot.today.from - resultAt(bot, price);
    if (reason === 'rcb_max_dd') return ((bot.from - resultAt(bot, price)) / atRisk(bot)) * 100;
    const side = on === 'fall' ? 1 : -1;
    const reference = level / (1 - (side * limit) / 100);
    return side * (1 - price / reference) * 100;
  }

  function stop(bot: Bot, order: Stopping, second: Band): Bot {
    const { reason, lots, status, brake, price: level } = order;
    const isLiquidated = reason === 'liquidation';
    const price = isLiquidated ? level : priceWithin(bot, order, false, second);
    let after = isLiquidated ? trader.close(bot, lots, level, reason) : bot;
    if (lots.length > 0) after = sellAll(after, reason, () => priceWithin(bot, order, false, second));
    const measured = brake && { ...brake, loss: Math.round(lossOf(bot, order, brake.limit, price) * 100) / 100 };
    const haltedBy: Halt | null = measured && { reason, at: now(), ...measured };
    after = { ...after, status, haltedBy, wakesAt: reason === 'rcb_daily_loss' ? midnightAfter(bot) : null };
    end(after, reason);
    return after;
  }

  // Buying

  function open(bot: Bot, order: Opening, price: number): Bot {
    const limit = brakeOf(bot);
    if (limit) return resting(bot, limit);
    if (bot.lots.length === 0 && !canBind(bot, mostMargin(bot))) return refused(bot, NO_MARGIN);
    return trader.open(bot, order, price);
  }

  /** Margin of the next buy, which is larger while the price is favourable if the plan is dynamic. */
  function amountNow({ plan, pair }: DcaBot): number {
    if (plan.dynamic === null) return plan.amount;
    const isBelow = prices.priceOf(pair, now()) < meanPrice(prices, pair, now());
    return isBelow === (plan.direction === 'long') ? plan.amount * plan.dynamic : plan.amount;
  }

  /** A scheduled, signalled or manual buy. */
  function buy(bot: DcaBot): Bot {
    const { pair, plan, lots } = bot;
    const { direction, ladder } = plan;
    const limit = brakeOf(bot);
    if (limit) return refused(bot, limit);
    const price = marketPrice(bot, 'open', direction);
    const amount = amountNow(bot);
    const quantity = quantityFor(pair, amount * bot.activeLeverage, price);
    if (quantity === 0) return refused(bot, TOO_SMALL);
    if (isFull(bot, amount)) return refused(bot, NO_MARGIN);
    // The averaging orders that the capital still covers after this buy need their margin too.
    const withBuy = { ...bot, lots: [...lots, { level: 0, direction, price, quantity, at: now() }] };
    if (!canBind(bot, mostMargin(withBuy) - marginIn(bot))) return refused(bot, NO_MARGIN);
    const bought = trader.open(bot, { direction, level: 0, quantity }, price);
    const isByMove = ladder && (ladder.deviationAtr ?? ladder.stepAtr) !== null;
    const deal = lots.length === 0 && {
      from: bot.earned,
      usualMove: isByMove ? usualMove(prices, pair, ladder.atrTimeframe, now()) : 0,
    };
    const after = { ...bought, boughtAt: now(), ...deal };
    return { ...after, wakesAt: after.status === 'running' ? nextLook(after, now() + 1) : null };
  }

  /**
   * Whether the signals allow a buy. An instant first buy needs none, and in an open deal a signal that lasts counts
   * once.
   */
  function hasSigns({ pair, plan, lots, boughtAt }: DcaBot): boolean {
    const { filters, isInstant, schedule } = plan;
    if (!filters || (isInstant && boughtAt === null)) return true;
    const isNew = () => !signalsAt(prices, pair, plan, barStart(filters.timeframe, now()) - 1);
    return signalsAt(prices, pair, plan, now()) && (schedule !== 'signal' || lots.length === 0 || isNew());
  }

  function wakeDca(bot: DcaBot): Bot {
    const { plan, lots } = bot;
    if (plan.cycles && lots.length > 0) return { ...bot, wakesAt: null };
    if (!hasSigns(bot)) return { ...bot, wakesAt: nextClose(bot, now()) };
    // Once the capital is used up, the next check is at the next scheduled time.
    const isSpent = lots.length > 0 && isFull(bot, amountNow(bot));
    return isSpent ? { ...bot, wakesAt: nextLook({ ...bot, boughtAt: now() }, now() + 1) } : buy(bot);
  }

  /** Opens at the market price all levels that the price has passed already. */
  function wakeGrid(bot: GridBot): Bot {
    const price = lastPrice(bot);
    if (isBeyondStop(bot, price)) return refused(bot, BEYOND_STOP);
    const orders = gridStart(bot, price);
    // While the bot was stopped, others could use the margin that it didn't need.
    const binds = orders.length > 0 || bot.lots.length > 0;
    if (binds && !canBind(bot, mostMargin(bot) - marginIn(bot))) return refused(bot, NO_MARGIN);
    const open = (after: GridBot, order: Opening) => {
      const market = marketPrice(bot, 'open', order.direction);
      // A short that is opened above its level would need more margin than the level was given.
      const quantity = Math.min(order.quantity, quantityFor(bot.pair, order.price * order.quantity, market));
      return trader.open(after, { ...order, quantity: quantity || order.quantity }, market);
    };
    return orders.reduce(open, { ...bot, wakesAt: null });
  }

  function wake(bot: Bot): Bot {
    const limit = brakeOf(bot);
    if (limit) return resting(bot, limit);
    return bot.kind === 'grid' ? wakeGrid(bot) : wakeDca(bot);
  }

  // Time

  const firstLook = (bot: Bot): UnixSeconds | null =>
    bot.kind === 'dca' ? nextLook(bot, now()) : bot.armed ? null : now();

  const dealEnd = (bot: Bot): UnixSeconds | null => {
    const [first] = bot.lots;
    return bot.kind === 'dca' && first && bot.plan.longestDeal ? first.at + Number(bot.plan.longestDeal) : null;
  };

  /** Begins a new day for the daily loss limit. Bots that reached yesterday's limit continue. */
  function beginDay(bot: Bot): Bot {
    const after = { ...bot, today: { day: dayOf(now()), from: resultAt(bot, lastPrice(bot)) } };
    if (bot.haltedBy?.reason !== 'rcb_daily_loss' || bot.wakesAt === null) return after;
    return goOn(after, 'rcb_daily_loss');
  }

  /** State of a bot that its owner activates, or restarts after a stop or a reached limit. Its limits count anew. */
  function atStart(known: Bot): Bot {
    const bot = known.status === 'pending_activation' ? activated(known, now()) : known;
    const price = lastPrice(bot);
    const from = resultAt(bot, price);
    return {
      ...(bot.kind === 'grid' ? gridAtStart(bot, price) : bot),
      activatedAt: bot.activatedAt ?? now(),
      from,
      today: { ...bot.today, from },
    };
  }

  function goOn(bot: Bot, reason: BotReason): Bot {
    const going: Bot = { ...bot, status: 'running', haltedBy: null };
    note(going, 'started', reason);
    const limit = brakeOf(going);
    if (limit) return resting(going, limit);
    // Some brakes are off during a pause, so their limits may have been passed meanwhile.
    const price = lastPrice(going);
    const brake = guardsOf(going).find((order) => order.act === 'stop' && isDueAt(order, price));
    if (brake) return carryOut(going, brake, { low: price, high: price });
    return { ...going, wakesAt: firstLook(going) };
  }

  function carryOut(bot: Bot, order: BotOrder, second: Band): Bot {
    switch (order.act) {
      case 'open':
        return open(bot, order, priceWithin(bot, order, true, second));
      case 'close':
        return sell(bot, order, second);
      case 'stop':
        return stop(bot, order, second);
      default: {
        if (order.isResult) return { ...bot, from: resultAt(bot, order.on === 'rise' ? second.high : second.low) };
        if (bot.kind === 'dca') return { ...bot, best: order.price };
        const after = gridFollows(bot, order);
        return bot.armed ? { ...after, wakesAt: now() } : after;
      }
    }
  }

  function sell(bot: Bot, order: Closing, second: Band): Bot {
    return afterSale(trader.close(bot, order.lots, priceWithin(bot, order, order.isLimit, second), order.reason));
  }

  return {
    sellAll,
    buy,
    resting,
    goOn,

    /** Time of the next action by the clock. */
    nextAct(bot: Bot): UnixSeconds {
      const midnight = midnightAfter(bot);
      return isAlive(bot) ? Math.min(midnight, bot.wakesAt ?? midnight, dealEnd(bot) ?? midnight) : midnight;
    },

    act(bot: Bot): Bot {
      if (dayOf(now()) > bot.today.day) return beginDay(bot);
      if (bot.wakesAt !== null && bot.wakesAt <= now()) {
        if (bot.status === 'running') return wake(bot);
        return brakeOf(bot) ? { ...bot, wakesAt: now() + LIMIT_PAUSE } : goOn(bot, 'plan');
      }
      return sellAll(bot, 'cycle_timeout');
    },

    /**
     * State of a bot after a second in which the price reached some of its orders. The way of the price within the
     * second is unknown, so it first moves to the bot's disadvantage. On its way back it reaches only orders that were
     * there before.
     */
    meet(bot: Bot): Bot {
      const second = prices.between(bot.pair, now(), now());
      const before = ordersOf(bot);
      const wasThere = (order: BotOrder) => order.act === 'follow' || before.some((each) => isSame(each, order));
      const [away, back]: readonly [Way, Way] = bot.plan.direction === 'short' ? ['rise', 'fall'] : ['fall', 'rise'];
      let after = bot;
      for (const way of [away, back]) {
        while (after.status === bot.status && after.wakesAt === bot.wakesAt) {
          const orders = after === bot ? before : ordersOf(after);
          let order = nextReached(orders, way, second);
          if (order && way === back && !wasThere(order)) order = nextReached(orders.filter(wasThere), way, second);
          if (!order) break;
          after = carryOut(after, order, second);
        }
      }
      return after;
    },

    start(bot: Bot): Bot {
      const begun = goOn(bot.status === 'paused' && !bot.haltedBy ? bot : atStart(bot), 'manual');
      return begun.wakesAt !== null && begun.wakesAt <= now() ? wake(begun) : begun;
    },
  };
}
