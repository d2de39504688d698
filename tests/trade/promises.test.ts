/*
 * Checks that the figures told before an order, signal or zone is sent agree with what a simulated
 * account then does. For one seed, contradictions sets up an account, sometimes with a position
 * already held, plans and sends one trade, moves the price to its entry and then to its targets or
 * stop, and compares the closed trades with the plan. Balance, orders and trade count are noted
 * before sending, because later figures are differences from them. The test plays many seeds and
 * expects no deviation beyond the allowed room.
 */
import { expect, test } from 'vitest';
import { entryInBand } from '#engines/orders/entryInBand';
import type { Previewed } from '#engines/orders/marketRules';
import { plannedEntry } from '#engines/orders/plannedEntry';
import { type PlannedOrder, plannedOrder } from '#engines/orders/plannedOrder';
import { entryOfSignal, plannedSignal } from '#engines/orders/plannedSignal';
import { NEW_SIGNAL, type SignalForm } from '#engines/orders/SignalForm';
import { signalLevels } from '#engines/orders/signalLevels';
import { NEW_TRADE, type TradeForm } from '#engines/orders/TradeForm';
import { signOf, toDecimalText, toTradeSide } from '#records/units';
import { stopRange } from '#service/market/stopRange';
import { pairNamed } from '#service/prices/pairs';
import { randomFrom } from '#service/prices/random';
import { attempt } from '#service/world/attempt';
import { sumOf } from '#service/world/exchange/ClosedTrade';
import { createSizedOrders } from '#service/world/exchange/createSizedOrders';
import { profitAt } from '#service/world/exchange/OpenPosition';
import { marketOrder, testAccount } from '#service/world/exchange/testAccount';
import { createPendings } from '#service/world/watching/createPendings';
import { plannedZone } from '#trade/order-panel/zone/plannedZone';
import { NEW_ZONE } from '#trade/order-panel/zone/ZoneForm';

/** Their smallest quantities cost from less than a cent to a hundred dollars. */
const COINS = ['BTC', 'ETH', 'SOL', 'AVAX', 'XRP', 'DOGE', '1000PEPE'] as const;

/** A plan with the figures that the order panel shows, and the press that sends it. */
interface Promised {
  readonly order: PlannedOrder;
  /**
   * Kept apart from the order because signals and zones work out their reward outside of it.
   */
  readonly rewardUsd: number | null;
  /**
   * A falsy result means that nothing was sent, and the run is not counted.
   */
  readonly send: () => unknown;
}

/** Trades a random plan to its end, and names what came out otherwise than told. Null if it was not traded. */
function contradictions(seed: number): readonly string[] | null {
  // All choices draw from this one sequence, so a seed replays the same trade. Adding, removing or
  // moving a draw changes everything after it for every seed.
  const random = randomFrom(seed);
  const pick = <const Choice>(...choices: readonly [Choice, ...Choice[]]): Choice =>
    choices[Math.floor(random() * choices.length)] ?? choices[0];

  const pair = pairNamed(`${pick(...COINS)}USDT`);
  const direction = pick('long', 'short');
  // 1 for long and -1 for short, so that one formula serves both directions.
  const side = signOf(direction);
  // Leaves $10,000, $1,000 or $150 to trade with.
  const { account, prices, wallet, leap, wait } = testAccount({ risk: { safety_reserve_pct: pick(0, 90, 98.5) } });
  const riskPct = pick(0.5, 1, 2, 5);
  // Gets the same risk percentage as the plan's terms below; otherwise the service would size
  // orders differently from what was told.
  const pendings = createPendings({
    ...{ prices, account, orders: createSizedOrders({ prices, account }) },
    ...{ exchange: () => wallet.exchange, riskPct: () => riskPct, isPaused: () => false },
    ...{ notify: () => {}, newId: String },
  });
  const text = (price: number) => toDecimalText(price, pair.priceDecimals);
  const freeUsd = () => account.freeOf(wallet).toNumber();
  // Moving the price is not enough: the waiting signals and zones act on it only when advanced.
  function goTo(price: number): void {
    leap(pair, price);
    pendings.advance(prices.now());
  }

  const place = { pair: pair.symbol, exchange: wallet.exchange, direction };
  const start = prices.priceOf(pair);
  if (random() < 0.5) {
    const leverage = pick(2, 3, 5, 10, 25, 50);
    // Takes up to a quarter of the free balance as margin: with $1,000 free, a draw of 0.5 and
    // leverage 10, the position is worth $1,250 and binds $125.
    const held = { qty: toDecimalText((freeUsd() * random() * leverage) / 4 / start, 3), leverage };
    // Its own stop is never reached.
    attempt(() =>
      account.place({ ...marketOrder, ...place, ...held, sl_price: text(start * (1 - (0.6 / leverage) * side)) }),
    );
    // Puts the held position at a loss before planning. At leverage 10 its stop is 6% away and the
    // price moves against it by less than 3%.
    goTo(start * (1 - (0.3 / leverage) * side * random()));
  }
  const positions = account.positions({});
  // Without a held position no leverage is higher than this, so the margin check below makes no
  // allowance for freed margin.
  const heldLeverage = account.book.positions()[0]?.leverage ?? Number.POSITIVE_INFINITY;
  const terms = {
    ...{ exchange: wallet.exchange, balance: freeUsd(), risk: riskPct / 100, positions, mmr: pair.maintenanceRate },
    ...{ leverage: pick(1, 2, 5, 10, 25, 50), ceiling: null, waitsFor: null },
  };
  const livePrice = prices.priceOf(pair);
  const kind = pick('order', 'signal', 'zone');
  const isNow = random() < 0.5;
  /** 1 if the price has to fall to the entry, -1 if it has to rise. Signals and zones can wait on either side. */
  const fall = kind !== 'order' && random() < 1 / 3 ? -side : side;
  // A waiting entry is 1% to 4% away: from a price of 100 and a draw of 0.5 it is 97.5 if the
  // price has to fall, 102.5 if it has to rise.
  const entry = isNow ? livePrice : Number(text(livePrice * (1 - fall * (0.01 + 0.03 * random()))));
  // The signed distance from stop to entry, so entry minus way is the stop in both directions.
  // Squaring the draw favours near stops: 0.5 gives 2.8%, so a long from 100 stops at 97.2 and a
  // short at 102.8.
  const way = side * entry * (0.008 + 0.08 * random() ** 2);
  const reward = pick(0.8, 1, 2, 3);
  const waitsForWick = fall === side && random() < 0.5;

  /** Plans with the exchange's preview, like the panel. */
  function planned(plan: (preview: Previewed | null) => PlannedOrder): PlannedOrder {
    // The first pass only yields the draft; the second gets the exchange's answer paired with that
    // same draft. Without a draft, null is passed on again.
    const { draft } = plan(null);
    return plan(draft && { draft, answer: account.preview(draft) });
  }
  const kinds = {
    order(): Promised {
      // A typed quantity reaches up to twice what the risk suggests: with $1,000, 1% and a stop 2
      // away, the risk gives 5 coins and the form holds up to 10.
      const form: TradeForm = {
        ...NEW_TRADE,
        direction,
        type: isNow ? 'market' : 'limit',
        limitPrice: entry,
        stop: { ...NEW_TRADE.stop, price: Number(text(entry - way)) },
        target: { ...NEW_TRADE.target, isAuto: true, reward },
        size: { isAuto: random() < 0.5, qty: (2 * random() * terms.balance * terms.risk) / Math.abs(way) },
      };
      const market = { pair: pair.symbol, terms, livePrice, range: null };
      const order = planned((preview) => plannedOrder(form, market, preview));
      return { order, rewardUsd: order.rewardUsd, send: () => order.request && account.place(order.request) };
    },
    signal(): Promised {
      // One to three targets at equal distances: entry 100, way 3 and reward 2 give 106, 112 and
      // 118.
      const [sigTp1 = '', sigTp2 = '', sigTp3 = ''] = [1, 2, 3]
        .slice(0, pick(1, 2, 3))
        .map((times) => text(entry + times * reward * way));
      const form: SignalForm = {
        ...{ ...NEW_SIGNAL, dir: direction, sigEntry: text(entry), sigSL: text(entry - way), sigTp1, sigTp2, sigTp3 },
        signalKind: isNow ? 'oneshot' : 'pending',
        signalBand: pick('limit', 'symmetric'),
        signalWick: waitsForWick,
        signalTF: 'M15',
      };
      const trade = entryOfSignal(form, signalLevels(form, livePrice));
      const order = planned((preview) => plannedEntry(pair.symbol, trade, terms, preview));
      const { request, rewardUsd } = plannedSignal(form, pair.symbol, order, terms, livePrice);
      return { order, rewardUsd, send: () => request && pendings.sendSignal(request) };
    },
    zone(): Promised {
      // From a price of 100 the band is 98 to 99.5 if the price has to fall, and about 100.5 to
      // 102.04 if it has to rise. Sorting is needed because the first case comes out high edge
      // first.
      const [low = 0, high = 0] = [0.995, 0.98]
        .map((share) => Number(text(livePrice * share ** fall)))
        .sort((a, b) => a - b);
      const trade = entryInBand(direction, { low, high }, stopRange(prices, pair));
      const order = planned((preview) => plannedEntry(pair.symbol, trade, terms, preview));
      const zone = { symbol: pair.symbol, direction: toTradeSide(direction), low, high, leverage: order.leverage };
      const form = { ...NEW_ZONE, zonaWick: waitsForWick, zonaTpMode: 'fixed', zonaFixedRr: `1:${reward}` } as const;
      const send = () => pendings.installZone(plannedZone({ ...zone, tf: 'M15' }, form));
      return { order, rewardUsd: Number(order.riskUsd) * reward, send };
    },
  };
  const { order, rewardUsd, send } = kinds[kind]();

  const before = account.book.trades().length;
  const available = account.availableOf(wallet);
  const [last] = account.orders({}, 1).data;
  if (!attempt(send)) return null;
  const [waiting] = pendings.list();
  // A waiting trade is met at the edge of its band that the price reaches first: the high one when
  // falling, the low one when rising.
  goTo(waiting ? Number(fall === 1 ? waiting.zone_high : waiting.zone_low) : order.entry);
  if (waiting?.wick_filter) {
    // With a wick filter, orders open after the price has left the band again, farther from the stop than planned.
    goTo(prices.priceOf(pair) + Math.abs(way) * side * random());
    // Time passes only after the price has left the band, and the pendings notice it at the next
    // advance.
    wait(900);
    pendings.advance(prices.now());
  }
  const [sent] = account.orders({}, 1).data;
  const [position] = account.book.positions();
  // Nothing to compare if the newest order is unfilled, is the one from before sending, or has no
  // stop.
  if (!sent?.avg_fill_price || sent.id === last?.id || order.stop === null) return null;
  // The position that it was to join has ended on the way.
  if (account.book.trades().length > before) return null;

  // Measured before the price moves to the exit, since closing releases the margin again.
  const bound = available.minus(account.availableOf(wallet)).toNumber();

  const targets = random() < 0.5 && position ? position.targets : [];
  for (const target of targets) goTo(target.toNumber());
  // One smallest price step beyond the stop, so that it is certainly crossed: 97.19 for a long
  // with its stop at 97.20.
  if (targets.length === 0) goTo(order.stop - side * 10 ** -pair.priceDecimals);

  const size = `${order.allowedQty} ${pair.symbol} at ${order.leverage}×, ${positions[0]?.qty ?? 0} held before`;
  const faults: string[] = [];
  function compare(figure: string, told: number, came: number, room: number): void {
    if (Math.abs(told - came) <= room) return;
    faults.push(`${direction} ${kind}, ${size}: ${figure} ${told.toPrecision(5)} told, ${came.toPrecision(5)} came`);
  }
  const [qty, fill] = [Number(sent.qty), Number(sent.avg_fill_price)];
  // These exits may include quantity that was held before, because the order joins that position.
  const exits = account.book.trades().slice(before);
  const all = sumOf(exits.map(({ quantity }) => quantity)).toNumber();
  const earned = sumOf(exits.map(({ quantity, exit }) => exit.minus(fill).times(quantity).times(side)));
  // The order's part of the result, counted from its own fill: if it bought 2 of 8 closed coins
  // and the exits earned 40 from that fill, its part is 10.
  const own = (earned.toNumber() * qty) / all;
  const whole = sumOf(exits.map(({ position, quantity, exit }) => profitAt({ ...position, quantity }, exit)));
  // Without an exit this is NaN, which no room covers, so a trade that never ended is reported as
  // a fault.
  const end = Number(exits.at(-1)?.exit);
  // Scales the told amounts to the quantity really bought: 9 bought of 10 planned gives 0.9.
  const share = qty / order.roundedQty;
  const fees = 0.0011 * qty * fill;
  const room = Number(order.stopDistance) / 20;
  const isFar = waiting && fall !== side;

  // The smaller of told and actual loss is compared, so only a larger loss counts: 10 told and 7
  // lost passes, 12 lost is 2 over.
  if (waiting?.wick_filter) {
    if (targets.length === 0) compare('end', order.stop, end, room);
    // The service calculates the size when the order opens, so the loss may be smaller.
    compare(
      'loss',
      Math.min(Number(order.riskUsd), -own),
      -own,
      fees + Number(order.step) * Math.abs(fill - order.stop),
    );
    return faults;
  }
  compare('quantity', order.allowedQty, qty, Number(order.step) + (isFar ? 0.02 : 0.01) * qty);
  // The checks below scale from the rounded quantity, so they are left out when less than that was
  // allowed.
  if (order.allowedQty < order.roundedQty) return faults;
  if (!isFar) {
    // Adjusts the told margin to the quantity bought: 9 instead of 10 coins at 100 and leverage 5
    // takes off 20.
    const told = Number(order.margin) + ((qty - order.roundedQty) * fill) / order.leverage;
    // A higher leverage frees margin of the position that was held.
    const most = Math.min(told, available.toNumber());
    const least = order.leverage > heldLeverage ? Math.min(most, bound) : most;
    compare('margin', least, bound, fees + 0.01 + 0.01 * told);
  }
  if (isFar) {
    // The position opens closer to its stop, so it may lose less.
    compare('loss', Math.min(Number(order.riskUsd) * share, -own), -own, fees);
  } else if (targets.length > 0) {
    // A gain is told of as much as is at risk. If the whole position still loses at its target, there is none.
    const [gain, parts] = order.isStopBehindLiquidation ? [Math.max(0, whole.toNumber()), all / qty] : [own, 1];
    // Allows for the quantity having changed after planning, valued over the way from fill to
    // exit.
    const rounding = Math.abs((qty - order.roundedQty) * (end - fill));
    compare('reward', Number(rewardUsd) * share, gain, parts * (fees + rounding));
  } else if (order.isStopBehindLiquidation) {
    // Liquidation comes before the stop here, so the trade has to end at the previewed liquidation
    // price.
    compare('end', Number(order.preview?.estimated_liq_price), end, room);
  } else {
    compare('end', order.stop, end, room);
    compare('loss', Number(order.riskUsd) * share, -own, fees);
  }
  return faults;
}

test('an order, signal or zone buys, wins and loses what was said before it was sent', () => {
  const played = Array.from({ length: 600 }, (_, seed) => contradictions(seed));
  const traded = played.filter((faults) => faults !== null);
  // A refused order breaks no promise, but must stay the exception.
  expect(traded.length).toBeGreaterThan(400);
  // Shows at most 20 faults, which keeps a failure readable while a single one still fails the
  // test.
  expect(traded.flat().slice(0, 20)).toEqual([]);
});
