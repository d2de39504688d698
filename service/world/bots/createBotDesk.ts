import { DAY } from '#base/durations';
import type { UnixSeconds } from '#records/units';
import type { Prices } from '#service/prices/createPrices';
import type { Words } from '#service/words';
import type { Book } from '#service/world/exchange/createBook';
import type { Wallet } from '#service/world/exchange/OpenPosition';
import type { Notice } from '#service/world/notices/createInbox';
import type { Bot } from './Bot';
import type { BotDesk, BotEntry } from './BotDesk';
import { botNotice } from './botNotice';
import { botOfKind, unknownBot } from './botOfKind';
import { nextLook } from './buySchedule';
import { createBotRunner, isAlive, mostMargin, NO_KEY, ordersOf, UNTIL_KEY } from './createBotRunner';
import { createBotTrader, SOURCES } from './createBotTrader';
import { marginIn } from './guards';
import { newBot } from './newBot';
import { quietBandOf } from './nextReached';

/** State of all bots of an account at one moment, from which another account can continue. */
export interface BotsState {
  /** Newest first. */
  readonly bots: readonly Bot[];
  readonly gone: readonly Bot[];
  readonly logs: ReadonlyMap<string, readonly BotEntry[]>;
}

export const NO_BOTS: BotsState = { bots: [], gone: [], logs: new Map() };

interface DeskOptions {
  readonly prices: Prices;
  readonly book: Book;
  readonly now: () => UnixSeconds;
  readonly newId: () => string;
  /** Balance that may be used in a wallet, before the margin that its bots may still need. */
  readonly freeOf: (wallet: Wallet) => number;
  /** Whether an exchange key opens the wallet of a bot. */
  readonly hasKey: (bot: Bot) => boolean;
  /** Limit of its owner that keeps a bot from buying now, as a text; null if there is none. */
  readonly brakeOf: (bot: Bot) => Words | null;
  readonly notify: (notice: Notice, at: UnixSeconds) => void;
  readonly past?: BotsState;
}

/** A bot, with the result of the search for its next event. */
interface Watch {
  readonly bot: Bot;
  /** Time of its next action by the clock. */
  readonly acts: UnixSeconds;
  /** Time up to which the prices have been searched. */
  quietUntil: UnixSeconds;
  /** Second in which the price reaches one of its orders; null if none was found so far. */
  touch: UnixSeconds | null;
}

const copied = (logs: BotsState['logs']) => new Map([...logs].map(([id, log]) => [id, [...log]]));

/** Lets the bots of an account trade, each in the second in which the price reaches one of its orders. */
export function createBotDesk(options: DeskOptions) {
  const { prices, book, now, newId, freeOf, hasKey, brakeOf, notify, past = NO_BOTS } = options;
  const logs = copied(past.logs);
  let gone = past.gone;
  let watches: readonly Watch[] = [];

  function write(bot: Bot, entry: BotEntry): void {
    const log = logs.get(bot.id);
    if (log) log.push(entry);
    else logs.set(bot.id, [entry]);
  }

  const trader = createBotTrader({ book, now, newId, report: write });
  const runner = createBotRunner({
    prices,
    now,
    trader,
    brakeOf: (bot) => (hasKey(bot) ? brakeOf(bot) : NO_KEY),
    canBind: (bot, margin) => freeOf(bot.wallet) - claimedIn(bot.wallet, bot) >= margin,
    note(bot, type, reason, text) {
      const log = logs.get(bot.id);
      const last = log?.at(-1);
      // A refused bot tries again every hour. Of the same refusals in a row, its log keeps the newest.
      if (type === 'refused' && last?.type === type && last.text?.en === text?.en) log?.pop();
      write(bot, { type, at: now(), reason, text: text ?? null });
    },
    end(bot, reason) {
      write(bot, { type: bot.haltedBy ? 'halted' : 'stopped', at: now(), reason, text: null });
      notify(botNotice(bot, reason), now());
    },
  });

  const watch = (bot: Bot): Watch => ({ bot, acts: runner.nextAct(bot), quietUntil: now(), touch: null });
  watches = past.bots.map(watch);

  /** Margin that bots with an open deal may still need in a wallet. It is reserved for them. */
  function claimedIn(wallet: Wallet, except?: Bot): number {
    let sum = 0;
    for (const { bot } of watches) {
      if (bot.wallet !== wallet || bot.id === except?.id || bot.lots.length === 0 || !isAlive(bot)) continue;
      sum += Math.max(mostMargin(bot) - marginIn(bot), 0);
    }
    return sum;
  }

  /**
   * Searches for the next second that concerns a bot. Whole days are searched fastest, so this goes on to the end of
   * the day, but not beyond the present.
   */
  function search(each: Watch, to: UnixSeconds): void {
    const endOfDay = to - (to % DAY) + DAY - 1;
    const until = Math.min(Math.max(to, Math.min(endOfDay, prices.now())), each.acts);
    if (until <= each.quietUntil) return;
    each.touch = prices.firstBeyond(each.bot.pair, quietBandOf(ordersOf(each.bot)), each.quietUntil, until);
    each.quietUntil = until;
  }

  const placeOf = (id: string) => watches.findIndex(({ bot }) => bot.id === id);

  function known(id: string): Bot {
    const found = watches[placeOf(id)];
    if (!found) throw unknownBot();
    return found.bot;
  }

  function put<Kind extends Bot>(bot: Kind): Kind {
    watches = watches.with(placeOf(bot.id), watch(bot));
    return bot;
  }

  function change(bot: Bot): Bot {
    write(bot, { type: 'changed', at: now(), reason: 'manual', text: null });
    return put(bot.lots.length > 0 ? bot : { ...bot, activeLeverage: bot.leverage });
  }

  const desk: BotDesk = {
    all: () => watches.map(({ bot }) => bot),
    gone: () => gone,
    get: known,
    log: (id) => logs.get(id) ?? [],
    orders: ordersOf,
    openResult: (bot) => trader.openResult(bot, prices.priceOf(bot.pair, now())),
    costs: trader.costs,

    add(settings) {
      const bot = newBot(settings, newId(), now());
      watches = [watch(bot), ...watches];
      write(bot, { type: 'deployed', at: now(), reason: 'manual', text: null });
      return bot;
    },

    changeGrid(id, changes) {
      return change({ ...botOfKind(known(id), 'grid'), ...changes });
    },

    changeDca(id, changes) {
      const after = { ...botOfKind(known(id), 'dca'), ...changes };
      // The schedule may have changed.
      return change(after.status === 'running' ? { ...after, wakesAt: nextLook(after, now()) } : after);
    },

    start(id) {
      const begun = put(runner.start(known(id)));
      const last = desk.log(id).at(-1);
      return begun.wakesAt !== null && last && last.type !== 'fill' ? last.text : null;
    },

    rest(id, status) {
      const bot = { ...known(id), status, wakesAt: null };
      write(bot, { type: status, at: now(), reason: 'manual', text: null });
      return put(bot);
    },

    buyNow(id) {
      const bot = known(id);
      if (bot.kind !== 'dca' || bot.status !== 'running') return false;
      const after = runner.buy(bot);
      // A refused manual buy is not tried again.
      if (after.opened > bot.opened) put(after);
      return after.opened > bot.opened;
    },

    reset(id) {
      const sold = runner.sellAll(known(id), 'stop_close');
      write(sold, { type: 'stopped', at: now(), reason: 'stop_close', text: null });
      const { createdAt, begunAt, activatedAt, earned, opened, closed, today } = sold;
      return put({ ...newBot(sold, id, createdAt), begunAt, activatedAt, earned, opened, closed, today });
    },

    remove(id) {
      gone = [{ ...runner.sellAll(known(id), 'terminate'), status: 'terminated' }, ...gone];
      watches = watches.toSpliced(placeOf(id), 1);
      logs.delete(id);
    },
  };

  return {
    ...desk,

    /** Bots that run or are paused, and those that still have open lots. */
    active: () =>
      watches
        .map(({ bot }) => bot)
        .filter((bot) => isAlive(bot) || bot.lots.length > 0)
        .map(({ kind, pair, wallet }) => ({ pair, wallet, source: SOURCES[kind] })),

    claimedIn,

    /** The next event of any bot until `to`; null if there is none. */
    next(to: UnixSeconds): { readonly at: UnixSeconds; readonly happen: () => void } | null {
      let first: Watch | undefined;
      let at = to + 1;
      for (const each of watches) {
        if (each.touch === null && each.quietUntil < to) search(each, to);
        const due = each.touch ?? each.acts;
        if (due < at) [first, at] = [each, due];
      }
      if (!first) return null;
      const { bot, touch } = first;
      return { at, happen: () => put(touch === null ? runner.act(bot) : runner.meet(bot)) };
    },

    /** Pauses the bots whose exchange key is gone, and continues them once there is one again. */
    followKeys(): void {
      for (const { bot } of watches) {
        const isWaiting = bot.wakesAt === UNTIL_KEY;
        const isActive = bot.status === 'running' || (bot.wakesAt !== null && !bot.haltedBy);
        if (isActive && hasKey(bot) === isWaiting)
          put(isWaiting ? runner.goOn(bot, 'plan') : runner.resting(bot, NO_KEY));
      }
    },

    /** Moves the bots when one wallet is merged into another. */
    move(from: Wallet, to: Wallet): void {
      for (const { bot } of watches) if (bot.wallet === from) put({ ...bot, wallet: to });
    },

    state: (): BotsState => ({ bots: desk.all(), gone, logs: copied(logs) }),
  };
}
