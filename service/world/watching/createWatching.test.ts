/*
 * Runs alerts, watched zones, pending orders and the account together in one world, with a clock
 * that only the test moves. Expected values come from `future`, a second source of prices whose
 * clock stands three days ahead and which gives the same prices for the same times. The other
 * tests set prices by hand where exact levels matter. State is created afresh by `startWorld`, so
 * no test depends on another.
 */
import { expect, test } from 'vitest';
import { HOUR } from '#base/durations';
import type { RiskOverrides } from '#records/risk';
import { toMs, toSeconds } from '#records/units';
import { createDetector } from '#service/market/createDetector';
import { createNews } from '#service/news/createNews';
import { createPeople } from '#service/people/createPeople';
import { createPrices } from '#service/prices/createPrices';
import { pairNamed } from '#service/prices/pairs';
import { createWorld } from '#service/world/createWorld';
import { marketOrder } from '#service/world/exchange/testAccount';

const BTC = pairNamed('BTCUSDT');
/**
 * Months count from zero here, so 4 is May. The time lies inside a quarter of an hour, not at its
 * start.
 */
const AT = Date.UTC(2026, 4, 14, 10, 37, 25);
const START = toSeconds(AT);
const DAYS = 3;
const ON_BTC = { pair: 'BTCUSDT', exchange: 'bybit' };

/** Prices of the days after the start, which only the test may know. */
const future = createPrices(() => AT + toMs(DAYS * 24 * HOUR));
const price = future.priceOf(BTC, START);
const ahead = future.between(BTC, START, future.now());
/** Prices at a share of the way from the first price to the highest one, and to the lowest one. */
const onWay = (share: number) => Math.round(price + (ahead.high - price) * share);
const onWayDown = (share: number) => Math.round(price - (price - ahead.low) * share);

/** Starts a world with a user who has a key but no alerts. The test moves its clock. */
function startWorld() {
  // In milliseconds, while `wait` takes seconds. The prices read it through a function, so they
  // follow each change.
  let at = AT;
  const told: string[] = [];
  const prices = createPrices(() => at);
  const people = createPeople();
  const world = createWorld({
    prices,
    people,
    detector: createDetector(prices),
    news: createNews(prices, () => 'http://client.test'),
    tell: (_, { type }) => told.push(type),
    sendPush: () => {},
    scans: false,
  });
  // The clock has to move first: asking for the user's part of the world then brings it up to the
  // new time. The parts returned below show the result, so a test need not fetch them again.
  function wait(seconds: number): void {
    at += toMs(seconds);
    world.of('secure');
  }
  function setLimits(risk: RiskOverrides): void {
    // The limits that are not given keep their values, so a test can change one and leave the
    // others in force.
    people.change('secure', { risk: { ...people.get('secure').risk, ...risk } });
    wait(1);
  }
  return { prices, told, wait, setLimits, ...world.of('secure') };
}

/**
 * Compares the status alone, so the wording of a refusal is free to change.
 */
const refusal = (status: number) => expect.objectContaining({ status });

test('a price alert fires once, in the second in which the price reached it, however late it is checked', () => {
  const { told, wait, alerts, history, inbox } = startWorld();
  // The target lies between the first price and the highest one of the three days, so it is
  // certain to be reached.
  const target = onWay(0.6);
  const rule = { type: 'price', ...ON_BTC, direction: 'above', target_price: `${target}` } as const;
  const { id } = alerts.add(rule);
  expect(() => alerts.add(rule)).toThrow(refusal(409));
  wait(60);
  expect(alerts.list()).toMatchObject([{ id, enabled: true, fired_count: 0 }]);

  // Empties the list, so that the count below covers only the long jump.
  told.length = 0;
  // One jump over all the remaining time. The moment of the hit has to be found in the prices, as
  // the check itself comes much later.
  wait(DAYS * 24 * HOUR - 60);
  // A price does not fall below zero, so only the upper bound can be passed.
  const hit_at = Number(future.firstBeyond(BTC, { low: 0, high: target }, START, future.now()));
  expect(alerts.list()).toMatchObject([{ id, enabled: false, fired_count: 1, hit_at }]);
  // The price may step over the target from one second to the next, so it need not equal it.
  expect(alerts.list()[0]?.hit_price).toBeGreaterThanOrEqual(target);
  const fired_at = new Date(toMs(hit_at)).toISOString();
  expect(history.list(10)).toMatchObject([{ alert_id: id, side: 'long', fired_at }]);
  expect(inbox.page({ category: 'Alerts' }, 10, 0, ({ en }) => en).items).toMatchObject([
    { event_key: 'price', created_at: fired_at },
  ]);
  expect(told.filter((type) => type === 'alert.fired')).toHaveLength(1);
  expect(alerts.progression(id, 500).at(-1)).toEqual({ price: future.priceOf(BTC, hit_at), target: `${target}` });

  // The same target as a number instead of a text is no change, so the hit stays. A different
  // target clears it, and so does switching the alert on again.
  expect(alerts.edit(id, { target_price: target })).toMatchObject({ enabled: false, hit_at });
  expect(alerts.edit(id, { target_price: target + 1 })).toMatchObject({ hit_at: null, hit_price: null });
  expect(alerts.toggle(id, true)).toMatchObject({ enabled: true, hit_at: null });
});

test('an expired alert does not fire', () => {
  const { wait, alerts, history } = startWorld();
  const expires_at = START + 30;
  alerts.add({ type: 'price', ...ON_BTC, direction: 'above', target_price: `${onWay(0.9)}`, expires_at });
  // An expiry at the present second already counts as past.
  expect(() => alerts.add({ type: 'news', ...ON_BTC, keywords: ['etf'], expires_at: START })).toThrow(refusal(422));
  wait(DAYS * 24 * HOUR);
  expect(alerts.list()).toMatchObject([{ enabled: false, fired_count: 0 }]);
  expect(history.list(10)).toEqual([]);
});

test('a jump of the clock over days brings the same events and orders as many small steps', () => {
  // Each run builds its own world at the same start, so the size of the steps is the only
  // difference between two results.
  const run = (step: number) => {
    const { wait, alerts, zoneWatches, pendings, history, account } = startWorld();
    const band = { ...ON_BTC, zone_low: `${onWay(0.5)}`, zone_high: `${onWay(0.6)}`, source: 'manual' } as const;
    alerts.add({ type: 'proximity', ...ON_BTC, direction: 'any', target_price: `${onWay(0.3)}`, proximity_pct: '0.2' });
    alerts.add({ type: 'price', ...ON_BTC, direction: 'below', target_price: `${onWayDown(0.5)}` });
    alerts.add({ type: 'news', ...ON_BTC, keywords: ['bitcoin', 'etf'] });
    expect(zoneWatches.add(band)).toEqual({ already_existed: false });
    // A band that differs by just 0.1 USDT counts as the one already watched.
    expect(zoneWatches.add({ ...band, zone_high: `${onWay(0.6) + 0.1}` })).toEqual({ already_existed: true });
    // This band lies around the first price, so the watch begins with the price inside it.
    zoneWatches.add({ ...band, zone_low: `${onWayDown(0.1)}`, zone_high: `${onWay(0.1)}` });
    const zone = { symbol: 'BTCUSDT', tf: 'M15', tp_mode: 'split', rr: '1:1+1:2', expire_hours: 72 } as const;
    // The buying zone lies below the first price. With the wick filter, touching it is not enough:
    // a bar of 15 minutes also has to close above it.
    const [zone_low, zone_high] = [onWayDown(0.6), onWayDown(0.4)];
    pendings.installZone({ ...zone, direction: 'BUY', zone_low, zone_high, wick_filter: true });
    // The stop lies beyond the highest price of the three days, so the short position cannot be
    // stopped out during the run.
    const [entry, sl] = [onWay(0.4), onWay(1.4)];
    const signal = { mode: 'pending', symbol: 'BTCUSDT', direction: 'SELL', entry, sl, tps: [price * 0.9] } as const;
    pendings.sendSignal({ ...signal, leverage: 5, expire_hours: 72 });

    for (let passed = 0; passed < DAYS * 24 * HOUR; passed += step) wait(step);
    const orders = account.orders({}, 100).data;
    return {
      events: history.list(100).map(({ fired_at, message, price: at }) => [fired_at, message, at]),
      orders: orders.map(({ created_at, qty, avg_fill_price, sl: stop }) => [created_at, qty, avg_fill_price, stop]),
      left: pendings.list().length,
      balances: account.wallets().map((wallet) => account.book.balanceOf(wallet, future.now()).toFixed()),
    };
  };
  const atOnce = run(DAYS * 24 * HOUR);
  // Two empty results would be equal as well, so this makes sure that enough has happened to
  // compare.
  expect(atOnce.events.length).toBeGreaterThan(4);
  expect(atOnce.left).toBeLessThan(2);
  // Steps of 600 seconds make 432 checks of the same three days.
  expect(run(600)).toEqual(atOnce);
});

test('a signal and a limit that expire tell so, at the time at which they did', () => {
  const { prices, wait, pendings, account, inbox } = startWorld();
  prices.setPrice(BTC, 100_000);
  const levels = { entry: 50_000, sl: 45_000, tps: [60_000] };
  const signal = { mode: 'pending', symbol: 'BTCUSDT', direction: 'BUY', ...levels, leverage: 5 } as const;
  pendings.sendSignal({ ...signal, expire_hours: 1, band_mode: 'limit_zone' });
  account.place({ ...marketOrder, type: 'limit', price: '50000', sl_price: '45000', expire_hours: 2 });
  // Both orders run out during this single jump, yet each notice has to carry its own time of
  // expiry.
  wait(12 * HOUR);
  const after = (hours: number) => new Date(AT + toMs(hours * HOUR)).toISOString();
  // The newest comes first, so the limit that expired after two hours stands before the signal
  // that expired after one.
  expect(inbox.page({}, 2, 0, ({ en }) => en).items).toMatchObject([
    { body: 'Long BTCUSDT was not filled.', created_at: after(2) },
    { title: 'Signal expired', body: expect.stringContaining('50000'), created_at: after(1) },
  ]);
});

test('a watched zone tells each crossing, from whichever side the price comes', () => {
  const { prices, wait, zoneWatches, history } = startWorld();
  const crossings = () => history.list(100).filter(({ message }) => message.en.includes('crossed')).length;
  const goTo = (next: number) => {
    prices.setPrice(BTC, next);
    wait(5);
    return crossings();
  };
  goTo(100_000);
  zoneWatches.add({ ...ON_BTC, zone_low: '99000', zone_high: '101000', source: 'manual' });
  // The price starts inside the band, so leaving it on either side counts as a crossing.
  expect(goTo(95_000)).toBe(1);
  expect(zoneWatches.list()).toMatchObject([{ armed_from: 'below' }]);
  // From below, entering at 100,000 and going back to 95,000 is no crossing. Only passing through
  // to 105,000 is the second one.
  expect([goTo(100_000), goTo(95_000), goTo(105_000)]).toEqual([1, 1, 2]);
  wait(25 * HOUR);
  const before = crossings();
  // The same from above: entering the band tells nothing, and leaving it at the bottom tells one
  // crossing.
  expect([goTo(105_000) - before, goTo(100_000) - before, goTo(95_000) - before]).toEqual([0, 0, 1]);

  const [{ id = '' } = {}] = zoneWatches.list();
  // The price moves above the band while the watch is off. Switched on again, it has to start from
  // that side, or the fall to 95,000 would look like a return to where it was.
  zoneWatches.toggle(id, false);
  goTo(105_000);
  zoneWatches.toggle(id, true);
  expect(goTo(95_000) - before).toBe(2);
});

test('a reached daily loss limit holds, and is told once, until it is changed itself', () => {
  const { prices, wait, setLimits, account, inbox } = startWorld();
  // The stop lies below the 94,000 that the test goes down to, so the position stays open until
  // the test closes it.
  const buy = () => account.place({ ...marketOrder, qty: '0.2', sl_price: '93000' });
  prices.setPrice(BTC, 100_000);
  setLimits({ safety_daily_loss_pct: 1 });
  buy();
  wait(5);
  const { id = '' } = account.positions({}).find(({ pair }) => pair === 'BTCUSDT') ?? {};
  prices.setPrice(BTC, 94_000);
  account.closePart(id, '0.1');
  wait(5);
  // The first half lost 600 USDT at 94,000 and the second gains 600 here. The day is about even
  // again, but a limit once reached must still hold.
  prices.setPrice(BTC, 106_000);
  account.closePosition(id);
  prices.setPrice(BTC, 100_000);
  // Changing other limits must not release the brake. Only the change of the daily loss limit
  // itself does, further down.
  setLimits({ default_leverage: 5, safety_daily_profit_pct: 50 });
  expect(buy).toThrow(refusal(400));
  setLimits({ safety_daily_loss_pct: 2 });
  expect(buy).not.toThrow();
  const { items } = inbox.page({}, 10, 0, ({ en }) => en);
  expect(items.filter(({ event_key }) => event_key === 'daily_loss')).toHaveLength(1);
});

test('a signal that is due or executed at once has its stop before the liquidation, and can be sent again after a refusal', () => {
  const { prices, wait, setLimits, pendings, account } = startWorld();
  prices.setPrice(BTC, 100_000);
  const levels = { entry: 101_000, sl: 95_000, tps: [120_000] };
  // At 50 times leverage a liquidation would come about 2% below the price, near 98,000 and so
  // before the stop at 95,000. The order has to go out with less.
  const signal = { mode: 'pending', symbol: 'BTCUSDT', direction: 'BUY', ...levels, leverage: 50 } as const;
  setLimits({ safety_max_leverage: 5 });
  pendings.sendSignal(signal);
  wait(5);
  setLimits({ safety_max_leverage: 50 });
  // Identical to the signal of six seconds ago, which would normally be taken for a repetition.
  // The refusal in between must have cleared that memory.
  pendings.sendSignal(signal);
  wait(5);
  // From 105,000, 18 times leverage puts the liquidation near 110,800, just beyond the stop.
  // Traded at 100,000 it would be near 105,600, so the leverage has to be judged by the price of
  // the trade and not by the entry.
  pendings.sendSignal({ ...signal, direction: 'SELL', entry: 105_000, sl: 110_000, tps: [90_000], leverage: 18 });
  pendings.execute(pendings.list()[0]?.id ?? '');
  wait(5);
  const liquidationOf = (side: string) =>
    Number(account.positions({}).find(({ direction, pair }) => pair === 'BTCUSDT' && direction === side)?.liq_price);
  // A missing position gives NaN, which fails both comparisons, so these lines also prove that the
  // two trades took place.
  expect(liquidationOf('long')).toBeLessThan(levels.sl);
  expect(liquidationOf('short')).toBeGreaterThan(110_000);
});
