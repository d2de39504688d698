/*
 * Tests bots through a whole test account: each test sets a price, starts bots, moves the price or
 * the clock, and then reads lots, fills, log and notices. Most prices are chosen close to a limit,
 * one on either side of it, so that a limit that is slightly off fails the test. The last part
 * gives many random bots the same life twice, with the clock moving in small steps and in large
 * ones, and compares the two. It then adds up the money from the single trades and lots.
 */
import { expect, test } from 'vitest';
import { DAY, HOUR } from '#base/durations';
import type { RiskOverrides } from '#records/risk';
import { isoTime } from '#service/isoTime';
import { PAIRS, pairNamed } from '#service/prices/pairs';
import { type Random, randomFrom } from '#service/prices/random';
import { attempt } from '#service/world/attempt';
import { sumOf } from '#service/world/exchange/ClosedTrade';
import { marketOrder, testAccount, unlabelled } from '#service/world/exchange/testAccount';
import { equitySummary } from '#service/world/reports/equityReport';
import { journalSummary } from '#service/world/reports/journalSummary';
import type { Brakes, DcaPlan, GridPlan } from './Bot';
import type { BotEntry } from './BotDesk';
import { botEvent } from './botEvents';
import { botOfKind } from './botOfKind';
import { nextBuy } from './buySchedule';
import { ladderOf } from './dcaRules';
import { gridRecord } from './gridRecord';
import { marginIn } from './guards';
import { dcaFor, gridFor, PLAIN_LADDER } from './testBots';

const BTC = pairNamed('BTCUSDT');

/**
 * Opens a test account with BTC at `price`. Some tests change their `risk` object later and expect
 * the account to follow, so it is handed over as it is, not as a copy.
 */
function startAt(price: number, risk: RiskOverrides = {}) {
  const started = testAccount({ risk });
  const { account, prices, wallet, leap } = started;
  prices.setPrice(BTC, price);
  const run = (settings: Parameters<typeof account.bots.add>[0]) => {
    const { id } = account.bots.add(settings);
    account.bots.start(id);
    return {
      // A function, because a test has to read the bot again after each move of the price or the
      // clock.
      bot: () => account.bots.get(id),
      // Returns an empty list for entries of another type, which drops them and also narrows the
      // type, so that tests can read `act` and `price`.
      fills: () => account.bots.log(id).flatMap((each) => (each.type === 'fill' ? [each] : [])),
    };
  };
  return {
    ...started,
    moveTo: (to: number) => leap(BTC, to),
    // Brakes are passed on only if given, which leaves the choice of defaults to `gridFor`.
    runGrid: (plan: Partial<GridPlan>, brakes?: Partial<Brakes>, leverage = 1) =>
      run(gridFor(wallet, { leverage, ...(brakes && { brakes }), plan })),
    runDca: (plan: Partial<DcaPlan>, brakes?: Partial<Brakes>, leverage = 1) =>
      run(dcaFor(wallet, { leverage, ...(brakes && { brakes }), plan })),
  };
}

test('a grid buys for the levels above the price at once, sells each lot a level higher, and buys again below', () => {
  const { moveTo, runGrid, balance } = startAt(100_500);
  // Levels every 10,000 from 80,000 on, with 1,000 dollars for each.
  const { bot, fills } = runGrid({ count: 4, spacing: 'arithmetic', capital: 5000 });
  // Level 3 buys at 110,000, above the price, so it is filled at once. 1,000 dollars are 0.00909
  // coins at the level's price or 0.00995 at the market's, and both are cut to 0.009.
  expect(bot().lots).toMatchObject([{ level: 3, quantity: 0.009 }]);
  moveTo(89_000);
  // The first lot was bought at the market, so its price may be off by up to 50. The other two are
  // filled exactly at their levels. Level 0 at 80,000 isn't reached.
  expect(bot().lots.map(({ level, price }) => [level, price])).toEqual([
    [3, expect.closeTo(100_500, -2)],
    [2, 100_000],
    [1, 90_000],
  ]);
  // Passes 100,000, where the lot of level 1 is sold. Level 2 sells at 110,000 and level 3 at
  // 120,000, so both are kept.
  moveTo(101_000);
  const [sale] = fills().filter(({ act }) => act === 'close');
  // 0.011 x 10,000, less 0.06 % of 990 and of 1,100.
  expect(sale).toMatchObject({ level: 1, price: 100_000, quantity: 0.011, pnl: 108.75 });
  // The balance grows by just the result of the sale: fees of the two open lots are not in it
  // until these lots are closed.
  expect([bot().earned, balance()]).toEqual([108.75, 10_108.75]);
  moveTo(89_500);
  expect(bot().lots.map(({ level }) => level)).toEqual([3, 2, 1]);
});

test('a bot buys nothing while a limit of its owner is reached, still sells, and continues by itself', () => {
  const { account, prices, moveTo, leap, wait, runGrid } = startAt(100_500, {
    safety_daily_loss_pct: 1,
    max_trades_per_day: 1,
    safety_entry_cooldown_min: 60,
  });
  const { bot, fills } = runGrid({ count: 4, spacing: 'arithmetic', capital: 5000 });
  const ETH = pairNamed('ETHUSDT');
  prices.setPrice(ETH, 4000);
  account.place({ ...marketOrder, pair: 'ETHUSDT', qty: '1', sl_price: '3800' });
  moveTo(99_500);
  // The second fill comes after the manual ETH order, which has used up the one trade of the day
  // and begun the cooldown. Neither of these two limits holds the bot back.
  expect(fills()).toHaveLength(2);
  // Passes the stop loss at 3,800. One ETH from 4,000 loses about 200 dollars, or 2 % of 10,000,
  // which is more than the daily limit of 1 %.
  leap(ETH, 3790);

  // Level 1 would buy at 90,000, but the pause comes first, so there are still two lots.
  moveTo(89_500);
  expect(bot()).toMatchObject({ status: 'paused', lots: [{ level: 3 }, { level: 2 }] });
  const told = account.bots.log(bot().id).map((entry) => botEvent(entry, bot(), ({ en }) => en).detail?.reason);
  expect(told.at(-1)).toMatch(/^Your daily loss limit is reached\..* resumes by itself/);
  expect(account.bots.start(bot().id)?.en).toContain('Your daily loss limit is reached.');
  // The paused bot sells the lot of level 2 at 110,000. Back at 99,500 it may not buy that level
  // again until the next day.
  moveTo(110_500);
  expect(bot()).toMatchObject({ status: 'paused', lots: [{ level: 3 }] });
  moveTo(99_500);
  wait(DAY);
  expect(bot().status).toBe('running');
  expect(bot().lots.length).toBeGreaterThan(1);
});

test('a bot does not begin above the highest leverage that its owner allows by then, but a paused one goes on', () => {
  const risk = { safety_max_leverage: 6 };
  const { account, runGrid } = startAt(125_000, risk);
  const plan = { count: 4, spacing: 'arithmetic', capital: 5000 } as const;
  // The price is above the whole range, so no level buys at once and the bot waits without lots.
  const { bot } = runGrid(plan, undefined, 6);
  expect(bot().lots).toEqual([]);
  account.bots.rest(bot().id, 'paused');
  // Changes the object that the account was given. The paused bot with 6x may go on, while a new
  // one with 6x is refused and one with 5x is not.
  risk.safety_max_leverage = 5;
  account.bots.start(bot().id);
  expect(bot().status).toBe('running');
  expect(() => runGrid(plan, undefined, 6)).toThrow(expect.objectContaining({ status: 400 }));
  expect(runGrid(plan, undefined, 5).bot().status).toBe('running');
});

test('a bot buys nothing without an exchange key, still sells, and continues as soon as there is one', () => {
  const { account, moveTo, addKey, revokeKeys, wait, runGrid } = startAt(100_500);
  const { bot, fills } = runGrid({ count: 4, spacing: 'arithmetic', capital: 5000 });
  moveTo(89_500);
  revokeKeys();
  wait(1);
  expect(bot().status).toBe('paused');
  expect(account.bots.start(bot().id)?.en).toBe("No valid API key for this bot's account.");
  // The lot of level 1 is sold at 100,000 without a key. The fall to 79,000 then passes levels
  // that would buy, yet the last fill remains a sale, even 30 days later.
  moveTo(101_000);
  moveTo(79_000);
  wait(30 * DAY);
  expect(fills().at(-1)).toMatchObject({ act: 'close' });

  addKey('bybit');
  wait(1);
  expect(bot().status).toBe('running');
  expect(fills().at(-1)).toMatchObject({ act: 'open' });
});

test('a bot stops buying in the second in which its exchange key expires, however far the clock jumps', () => {
  const { account, prices, expireKeysAt, wait, runGrid } = startAt(100_500);
  // Forty grids are only 1,000 apart, so buys are frequent and one after the expiry would show.
  const { bot, fills } = runGrid({ count: 40, spacing: 'arithmetic', capital: 5000 });
  const expiry = prices.now() + DAY;
  expireKeysAt(expiry);
  // A single jump far past the expiry. The log must still have the pause at the exact second, not
  // at the end of the jump.
  wait(30 * DAY);
  expect(account.bots.log(bot().id)).toContainEqual(expect.objectContaining({ type: 'paused', at: expiry }));
  expect(fills().filter(({ act, at }) => act === 'open' && at >= expiry)).toEqual([]);
});

test('scheduled, manual and averaging buys of a DCA bot never use more margin than its capital lock', () => {
  const { account, moveTo, wait, runDca } = startAt(100_000);
  const { bot } = runDca(
    {
      amount: 500,
      schedule: 'interval',
      every: DAY,
      cycles: false,
      takeProfit: null,
      ladder: { ...PLAIN_LADDER, count: 5, size: 600, deviation: 3 },
    },
    { capital: 4000 },
  );
  wait(4 * DAY);
  account.bots.buyNow(bot().id);
  // Scheduled and manual buys have level 0, averaging orders a higher one. Six buys of 500, for
  // example, leave 1,000 of the 4,000, which is room for one averaging order of 600 but not for
  // two.
  const clockAndHand = bot().lots.filter(({ level }) => level === 0).length;
  expect(clockAndHand).toBeGreaterThan(4);
  moveTo(60_000);
  const filled = bot().lots.filter(({ level }) => level > 0).length;
  expect(filled).toBeGreaterThan(0);
  expect(marginIn(bot())).toBeLessThanOrEqual(4000);
  // The ladder lists only the averaging orders that the capital lock leaves room for, so its
  // length equals the number filled.
  expect(ladderOf(botOfKind(bot(), 'dca'))).toHaveLength(filled);
  expect(account.bots.buyNow(bot().id)).toBe(false);
});

test('scheduled buys of a DCA bot leave the money that its averaging orders need, and its log says so once', () => {
  const { account, moveTo, wait, runDca } = startAt(100_000);
  const ladder = { ...PLAIN_LADDER, count: 5, size: 1500, deviation: 3 };
  const plan = { amount: 500, schedule: 'interval', every: DAY, cycles: false, takeProfit: null, ladder } as const;
  const { bot } = runDca(plan, { capital: null });
  // Five averaging orders of 1,500 need 7,500 of the 10,000. The other 2,500 cover about five buys
  // of 500, so the schedule runs out of money within the ten days. Later tries are refused as
  // well, but add no entry to the log.
  wait(10 * DAY);
  expect(bot().lots.length).toBeGreaterThan(3);
  expect(account.bots.log(bot().id).filter(({ type }) => type === 'refused')).toHaveLength(1);
  moveTo(60_000);
  expect(bot().lots.filter(({ level }) => level > 0)).toHaveLength(5);
  expect(marginIn(bot())).toBeLessThan(10_000);
});

test.each([
  [600, 6],
  [1500, 4],
])('a deal whose orders change from 1000 to %d dollars uses all its capital, but not more', (amount, filled) => {
  const { account, moveTo, runDca } = startAt(100_000);
  const ladder = { ...PLAIN_LADDER, count: 9, size: 1000, deviation: 3 };
  const { bot } = runDca({ amount: 1000, takeProfit: null, ladder }, { capital: 4800 });
  // By now three orders of 1,000 are filled, which leaves 1,800 of the 4,800. That is enough for
  // three more of 600, six lots in all, or for one of 1,500, four in all.
  moveTo(91_500);
  const { plan } = botOfKind(bot(), 'dca');
  account.bots.changeDca(bot().id, { plan: { ...plan, amount, ladder: { ...ladder, size: amount } } });
  moveTo(70_000);
  expect(bot().lots).toHaveLength(filled);
  expect(marginIn(bot())).toBeLessThanOrEqual(4800);
});

test('a neutral grid sells short above the price and buys below it', () => {
  const { account, moveTo, runGrid } = startAt(100_000);
  const { bot } = runGrid({ direction: 'neutral', count: 4, spacing: 'arithmetic', capital: 5000 });
  // Two of the four levels are above the price and two below, so the split is 2 and nothing is
  // bought at the start.
  expect(bot()).toMatchObject({ split: 2, lots: [] });
  // Opens both shorts. On the way down to 79,000 each is closed one level lower, for about 80 to
  // 90 dollars, before the two longs are bought. That gives the result of more than 150.
  moveTo(121_000);
  moveTo(79_000);
  expect(bot().lots.map(({ direction }) => direction)).toEqual(['long', 'long']);
  expect(bot().earned).toBeGreaterThan(150);
  expect(account.book.positions()).toMatchObject([{ direction: 'long', source: 'GRID' }]);
});

// The stop is 10 % from the start at 100,000, so it lies at 90,000 and at 110,000. Each row has a
// price 1,000 inside and one 1,000 outside.
test.each([
  [91_000, 89_000],
  [109_000, 111_000],
])('the trailing stop of a neutral grid counts from where it started, on either side', (held, end) => {
  const { moveTo, runGrid } = startAt(100_000);
  const range = { low: 60_000, high: 140_000, count: 8, capital: 5000 } as const;
  const { bot } = runGrid({ direction: 'neutral', spacing: 'arithmetic', trailingStop: 0.1, ...range });
  moveTo(held);
  expect(bot().status).toBe('running');
  moveTo(end);
  expect(bot()).toMatchObject({ status: 'stopped', lots: [] });
});

test('a deal ends at its take profit, and the next one begins a second later', () => {
  const { moveTo, runDca, wait } = startAt(100_000);
  const { bot, fills } = runDca({ amount: 1000, ladder: null, takeProfit: 5 });
  expect(fills()).toHaveLength(1);
  moveTo(106_000);
  expect(fills()[1]).toMatchObject({ act: 'close', reason: 'tp', quantity: 0.009 });
  expect(bot()).toMatchObject({ lots: [], closed: 1 });
  wait(1);
  expect(bot()).toMatchObject({ lots: [{ level: 0 }], opened: 2 });
});

// The first price is short of the 5 % that start the trailing. The best price then sets the exit:
// 110,000 less 5 % is 104,500 for the long, and 90,000 plus 5 % is 94,500 for the short. The third
// price stays just inside it.
test.each([
  ['long', [104_000, 110_000, 104_900], 104_000],
  ['short', [96_000, 90_000, 94_400], 95_000],
] as const)('a trailing take profit closes a %s deal at its distance from the best price', (direction, held, end) => {
  const { moveTo, runDca } = startAt(100_000);
  const { bot, fills } = runDca({ direction, amount: 1000, ladder: null, takeProfit: 5, isTrailing: true });
  for (const price of held) moveTo(price);
  expect(bot().lots).toHaveLength(1);
  moveTo(end);
  expect(fills()[1]).toMatchObject({ act: 'close', reason: 'trailing' });
  expect(Number(fills()[1]?.pnl)).toBeGreaterThan(0);
});

test('the pause between two deals begins when the first one has ended, however long it took', () => {
  const { moveTo, runDca, wait } = startAt(100_000);
  const pause = { schedule: 'interval', every: HOUR, pausesAfterDeal: true } as const;
  const { bot } = runDca({ amount: 1000, ladder: null, takeProfit: 5, ...pause });
  moveTo(99_000);
  // The extra 600 seconds tell two ways of counting apart. Hours counted from the first buy would
  // bring the next one 50 minutes after the deal's end, but the pause must last a full hour.
  wait(5 * HOUR + 600);
  moveTo(120_000);
  wait(HOUR - 10);
  expect(bot()).toMatchObject({ lots: [], closed: 1 });
  wait(10);
  expect(bot()).toMatchObject({ lots: [{ level: 0 }], opened: 2 });
});

test('the first scheduled buy waits for its time of day, also when today that has passed', () => {
  const { account, runDca, wait } = startAt(100_000);
  // One hour ago today, so the first buy is due in 23 hours, although the interval is 7 days. This
  // needs a test clock that is at least an hour past midnight UTC, or the time would be negative.
  const buyTime = (account.now() % DAY) - HOUR;
  const { bot, fills } = runDca({ amount: 500, schedule: 'interval', every: 7 * DAY, isInstant: false, buyTime });
  expect(fills()).toEqual([]);
  wait(23 * HOUR - 1);
  expect(bot().lots).toEqual([]);
  wait(1);
  expect(bot().lots).toHaveLength(1);
});

test('a scheduled buy that waits for its signal is told as due, not as planned for the next check', () => {
  const { account, runDca, wait } = startAt(100_000);
  const never = {
    ids: ['rsi_signal'],
    params: { rsi_signal: { overbought: 1 } },
    timeframe: '60',
    needsAll: true,
  } as const;
  const { bot } = runDca({ amount: 500, schedule: 'hybrid', every: DAY, isInstant: false, filters: never });
  wait(HOUR);
  expect(bot()).toMatchObject({ lots: [], wakesAt: expect.any(Number) });
  // `wakesAt` is only the next check of the signal and lies ahead. `nextBuy` must tell the time at
  // which the buy became due, which has passed.
  expect(nextBuy(botOfKind(bot(), 'dca'))).toBeLessThanOrEqual(account.now());
});

test('a bot that waits for signals checks them when a bar closes, and averaging orders can have ATR distances', () => {
  const { account, runDca, wait } = startAt(100_000);
  const { bot, fills } = runDca({
    amount: 200,
    schedule: 'signal',
    isInstant: false,
    filters: { ids: ['ma_position'], params: {}, timeframe: '60', needsAll: true },
    ladder: { ...PLAIN_LADDER, count: 2, size: 200, deviationAtr: 2, stepAtr: 1 },
  });
  // Gives up after 200 hours, so that a signal that never comes fails the test and doesn't hang
  // it.
  for (let hour = 0; hour < 200 && fills().length === 0; hour++) wait(HOUR);
  const [first] = fills();
  expect(Number(first?.at) % HOUR).toBe(0);
  const [near, far] = account.bots.orders(bot()).flatMap((each) => (each.act === 'open' ? each.price : []));
  // Compares the gap between the two averaging orders with the gap from the entry to the first. If
  // the first is 2 ATR, a ratio of 1.5 makes the second 3 ATR.
  expect((Number(near) - Number(far)) / (Number(first?.price) - Number(near))).toBeCloseTo(1.5, 2);
});

test.each([
  ['closes', 'close', { status: 'terminated', lots: [] }],
  ['pauses', 'pause', { status: 'paused', lots: [{}] }],
  ['only cancels orders', 'cancel', { status: 'stopped', lots: [{}] }],
] as const)('a drawdown brake that %s works at its limit, and the owner is notified', (_, onDrawdown, expected) => {
  const { moveTo, notices, runDca } = startAt(100_000);
  // With leverage 2 the limit of 20 % is reached at a price 10 % lower: at 91,000 the loss is 18
  // %, at 89,000 it is 22 %.
  const { bot } = runDca({ amount: 1000, ladder: null, takeProfit: null }, { maxDrawdown: 20, onDrawdown }, 2);
  moveTo(91_000);
  expect(bot().status).toBe('running');
  moveTo(89_000);
  expect(bot()).toMatchObject(expected);
  expect(bot().haltedBy).toMatchObject({ reason: 'rcb_max_dd', limit: 20, unit: 'percent' });
  expect(notices).toMatchObject([{ event_key: 'breaker' }]);
  // Only the `cancel` brake leaves a stopped bot with lots, and the notice asks for the position
  // to be closed in just that case.
  expect(notices[0]?.body.en.includes('still open')).toBe(onDrawdown === 'cancel');
});

// 20 % from the best price is 112,000 for the long and 72,000 for the short. The deals still have
// a profit when the limit closes them, so a limit counted from the entry would not.
test.each([
  ['long', 140_000, 112_500, 111_500],
  ['short', 60_000, 71_500, 72_500],
] as const)('the drawdown limit of a %s deal counts from its best point', (direction, best, held, lost) => {
  const { moveTo, runDca } = startAt(100_000);
  const plan = { direction, amount: 1000, ladder: null, takeProfit: null };
  const { bot } = runDca(plan, { maxDrawdown: 20, onDrawdown: 'close' });
  for (const price of [best, held]) moveTo(price);
  expect(bot().lots).toHaveLength(1);
  moveTo(lost);
  expect(bot()).toMatchObject({ status: 'terminated', lots: [] });
});

test.each([
  ['drawdown limit', 'long', {}, { maxDrawdown: 20 }],
  ['drawdown limit', 'short', {}, { maxDrawdown: 20 }],
  ['stop loss', 'long', { stopLoss: 4 }, {}],
] as const)('the %s of a %s deal comes before an averaging order at its price', (_, direction, plan, brakes) => {
  // With leverage 5 a drawdown of 20 % is a price move of 4 %, the same distance as the stop loss
  // and the first averaging order. Uneven entry prices are tried too, because rounding could put
  // the order before the limit.
  const ladder = { ...PLAIN_LADDER, deviation: 4 };
  for (const entry of [100_000, 91_234.5, 77_777.7, 64_250.3]) {
    const { moveTo, runDca } = startAt(entry);
    const { bot, fills } = runDca({ direction, ladder, ...plan }, { ...brakes, onDrawdown: 'close' }, 5);
    moveTo(direction === 'long' ? 0.95 * entry : 1.05 * entry);
    // The entry price is in the comparison only to show in a failure which of the four it was.
    expect([entry, bot().lots.length, fills().map(({ act }) => act)]).toEqual([entry, 0, ['open', 'close']]);
  }
});

test('a bot that has reached its daily loss limit continues at midnight, as its notice says', () => {
  const { moveTo, notices, runDca, wait } = startAt(100_000);
  const { bot } = runDca({ amount: 1000, ladder: null, takeProfit: null }, { dailyLoss: 50 });
  moveTo(94_000);
  expect(bot()).toMatchObject({ status: 'paused', haltedBy: { reason: 'rcb_daily_loss', limit: 50, unit: 'usd' } });
  expect(notices).toMatchObject([{ body: { en: expect.stringContaining('resumes by itself') } }]);
  // A whole day passes midnight UTC whatever the time of the test clock.
  wait(DAY);
  expect(bot()).toMatchObject({ status: 'running', haltedBy: null });
});

// Each limit is reached in two parts with a pause between them. The trailing stop of 10 %, for
// example, is passed at 89,500 when counted from 100,000, but from 95,000 that is less than 6 %. A
// count that began again after the pause would miss it.
test.each([
  ['drawdown limit', 'dca', { maxDrawdown: 20, onDrawdown: 'close' }, {}, 85_000, 79_500],
  ['daily loss limit', 'grid', { dailyLoss: 100 }, {}, 96_000, 93_000],
  ['take profit', 'grid', {}, { takeProfit: 0.01 }, 102_000, 104_000],
  ['trailing stop', 'grid', {}, { trailingStop: 0.1 }, 95_000, 89_500],
] as const)('the %s of a %s counts on after a pause and sends a notice', (_, kind, brakes, plan, paused, end) => {
  const { account, moveTo, notices, runDca, runGrid } = startAt(100_000);
  const grid = { low: 60_000, high: 160_000, count: 2, spacing: 'arithmetic', capital: 5000, ...plan } as const;
  const { bot } = kind === 'dca' ? runDca({ amount: 1000, ladder: null }, brakes) : runGrid(grid, brakes);
  moveTo(paused);
  account.bots.rest(bot().id, 'paused');
  account.bots.start(bot().id);
  expect(bot().status).toBe('running');
  moveTo(end);
  expect(bot().status).not.toBe('running');
  expect(notices).toHaveLength(1);
});

test('a bot whose limit was reached during a pause buys nothing when it is resumed', () => {
  const { account, moveTo, runGrid } = startAt(100_500);
  const { bot, fills } = runGrid({ count: 4, spacing: 'arithmetic', capital: 5000 }, { dailyLoss: 50 });
  account.bots.rest(bot().id, 'paused');
  // The lot of 0.009 has lost over 100 dollars by now, twice the limit. Levels 2 and 1 were passed
  // during the pause, and the first start must not buy them.
  moveTo(89_000);
  account.bots.start(bot().id);
  expect(bot()).toMatchObject({ status: 'paused', haltedBy: { reason: 'rcb_daily_loss' } });
  expect(fills()).toHaveLength(1);
  // The second start is the owner's decision to go on after the limit. It succeeds, and the bot
  // buys again.
  account.bots.start(bot().id);
  expect(bot().status).toBe('running');
  expect(fills().length).toBeGreaterThan(1);
});

test('a grid that waits for its entry price still waits after a pause', () => {
  const { account, moveTo, runGrid } = startAt(100_000);
  const { bot } = runGrid({ low: 60_000, high: 160_000, count: 4, entryPrice: 95_000 });
  account.bots.rest(bot().id, 'paused');
  account.bots.start(bot().id);
  // The entry price is below the market, so the bot waits for a fall. A pause and a new start must
  // not count as reaching it.
  expect(bot()).toMatchObject({ armed: 'fall', lots: [] });
  moveTo(94_000);
  expect(bot().lots).not.toEqual([]);
});

test('a reset bot keeps its result until it is activated, and shows the loss that its daily limit counts', () => {
  const { account, prices, moveTo, runGrid, wait } = startAt(100_500);
  const { bot } = runGrid({ count: 4, spacing: 'arithmetic', capital: 5000 }, { dailyLoss: 100 });
  const { bots } = account;
  const figures = () => {
    const told = gridRecord(botOfKind(bot(), 'grid'), bots, prices.priceOf(BTC));
    return [told.status, Number(told.realized_pnl_usd), Number(told.daily_loss_now)];
  };
  moveTo(91_000);
  expect(bot().haltedBy).toMatchObject({ reason: 'rcb_daily_loss' });
  expect(figures()[2]).toBeGreaterThan(100);
  bots.start(bot().id);
  expect(figures()).toEqual(['running', 0, 0]);

  // Another 2,000 down costs 38 dollars on the 0.019 coins held, and the lot bought at 90,000 adds
  // 11, so about 49 since the last start.
  moveTo(89_000);
  const [, , lost] = figures();
  expect(lost).toBeGreaterThan(40);
  const { earned } = bots.reset(bot().id);
  // The reset turns the open loss into a realised one, and the day's loss stays about the same.
  // The tolerance is 5 dollars, since closing the lots changes the figure a little.
  expect(figures()).toEqual(['pending_activation', earned, expect.closeTo(Number(lost), -1)]);
  wait(DAY);
  expect(figures()).toEqual(['pending_activation', earned, 0]);
  bots.start(bot().id);
  expect(figures()).toEqual(['running', 0, expect.closeTo(0, 0)]);
});

test('a bot runs since its deployment, and after a reset since its next activation', () => {
  const { account, wallet, wait } = startAt(100_000);
  const { bots } = account;
  const bot = bots.add(gridFor(wallet, {}));
  const createdAt = isoTime(account.now());
  // The wait before the first activation doesn't move the date. The reset doesn't either: only the
  // activation after it does.
  const runsSince = () => gridRecord(botOfKind(bots.get(bot.id), 'grid'), bots, 100_000).created_at;
  wait(DAY);
  bots.start(bot.id);
  wait(DAY);
  bots.reset(bot.id);
  wait(DAY);
  expect(runsSince()).toBe(createdAt);
  bots.start(bot.id);
  expect(runsSince()).toBe(isoTime(account.now()));
});

test('a liquidated bot has lost its margin and buys no more', () => {
  const { moveTo, runDca, wait, balance } = startAt(100_000);
  // A margin of 500 at 10x is a position of 5,000, so a fall of 10 % uses up the margin. The
  // balance drops to about 9,500, and an hour later no new deal has begun.
  const { bot } = runDca({ amount: 500, ladder: null }, {}, 10);
  moveTo(90_000);
  wait(HOUR);
  expect(bot()).toMatchObject({ status: 'stopped', lots: [], haltedBy: { reason: 'liquidation' } });
  expect(balance()).toBeCloseTo(9500, -2);
});

test('margin that a bot may still need is reserved for it, and a refused buy is tried again', () => {
  const { account, moveTo, runDca, runGrid, wallet, wait } = startAt(100_000);
  const grid = runGrid({ capital: 9000 });
  expect(account.freeOf(wallet).toNumber()).toBeLessThan(3000);
  expect(() => account.place(marketOrder)).toThrow(expect.objectContaining({ status: 409 }));
  expect(() => runDca({})).toThrow(expect.objectContaining({ status: 409 }));
  const poor = account.bots.add(gridFor(wallet, { plan: { capital: 5000 } }));
  // The grid's start returns the refusal and leaves the bot waiting for another try, while the DCA
  // bot before it throws.
  expect(account.bots.start(poor.id)).toMatchObject({ en: 'Insufficient margin.' });
  account.bots.reset(grid.bot().id);
  // Freed margin and a new price don't bring the buy by themselves. It comes with the next try,
  // within the hour.
  moveTo(100_000);
  expect(account.bots.get(poor.id).lots).toEqual([]);
  wait(HOUR);
  expect(account.bots.get(poor.id).lots).not.toEqual([]);
});

test.each([{ safety_reserve_pct: 90 }, { margin_safety_buffer_pct: 0.5 }] as const)(
  'a bot waits while its owner holds back the money that it needs: %o',
  (held) => {
    // A copy, because the limits are removed from it below while the account still uses it.
    const own: RiskOverrides = { ...held };
    const { runDca, wait } = startAt(100_000, own);
    const { bot } = runDca({ amount: 6000, ladder: null });
    expect(bot()).toMatchObject({ status: 'running', lots: [] });
    Object.assign(own, { safety_reserve_pct: null, margin_safety_buffer_pct: null });
    wait(HOUR);
    expect(bot().lots).toHaveLength(1);
  },
);

test('a refused manual buy is not made later', () => {
  const { account, runDca, wait } = startAt(100_000);
  const { bot } = runDca({ amount: 20_000, ladder: null, schedule: 'manual', isInstant: false });
  expect(account.bots.buyNow(bot().id)).toBe(false);
  // A manual bot has no next check, so a day passes without another try. A buy takes a new call,
  // here with an amount that the balance covers.
  wait(DAY);
  expect(bot()).toMatchObject({ opened: 0, wakesAt: null });
  account.bots.changeDca(bot().id, { plan: { ...botOfKind(bot(), 'dca').plan, amount: 500 } });
  expect(account.bots.buyNow(bot().id)).toBe(true);
});

test('the profit of bots is in all money figures, but their trades and positions are not counted', () => {
  const { account, moveTo, runGrid, wallet } = startAt(100_000, { max_trades_per_day: 1, safety_streak_n: 1 });
  runGrid({ capital: 3000 });
  // Completes several trades of the grid. If they counted for the owner's limit of one trade a
  // day, the manual order at the end would be refused.
  for (const price of [88_000, 101_000, 79_000]) moveTo(price);
  const [position] = account.book.positions();
  expect(account.positions({})).toEqual([]);
  expect(() => account.closePosition(position?.id ?? '')).toThrow(expect.objectContaining({ status: 409 }));

  const span = { from: 0, to: account.now() + 1 };
  const asked = { span, offset: 0, labelsOf: unlabelled };
  const { by_source, by_setup, pnl_usd } = journalSummary(account, { ...asked, filter: 'bot' });
  expect(pnl_usd).toBeGreaterThan(10);
  expect([by_source, by_setup]).toEqual([{ GRID: pnl_usd }, { GRID_RANGE: pnl_usd }]);
  expect(journalSummary(account, { ...asked, filter: 'manual' }).trades_total).toBe(0);
  const { closed_trades_count, equity_usd } = equitySummary(account);
  expect([closed_trades_count, Number(equity_usd)]).toEqual([
    0,
    account.book.equityOf(wallet, account.now()).toNumber(),
  ]);
  expect(() => account.place({ ...marketOrder, pair: 'ETHUSDT', qty: '0.1', sl_price: '10' })).not.toThrow();
});

const pick = <Choice>(random: Random, ...choices: readonly [Choice, ...Choice[]]): Choice =>
  choices[Math.floor(random() * choices.length)] ?? choices[0];

/** Random settings, so that limits, stops and all ways to trade occur. */
function randomBot(random: Random, wallet: ReturnType<typeof testAccount>['wallet'], symbol: string, price: number) {
  // The value is worked out before the draw that decides whether it is used, so a call takes the
  // same number of draws either way.
  const maybe = (value: number, share = 0.25) => (random() < share ? value : null);
  const brakes = {
    maxDrawdown: maybe(5 + 20 * random()),
    onDrawdown: pick(random, 'close', 'pause', 'cancel'),
    dailyLoss: maybe(5 + 40 * random()),
  } as const;
  const terms = { symbol, leverage: pick(random, 1, 2, 5, 20), brakes };
  if (random() < 0.4) {
    const plan = {
      direction: pick(random, 'long', 'short'),
      schedule: pick(random, 'continuous', 'interval', 'hybrid', 'signal'),
      filters: { ids: ['rsi_signal', 'bb_filter'], params: {}, timeframe: '60', needsAll: random() < 0.5 },
      dynamic: maybe(1.5),
      every: pick(random, HOUR, DAY),
      cycles: random() < 0.7,
      takeProfit: 0.3 + 2 * random(),
      isTrailing: random() < 0.3,
      stopLoss: maybe(5),
      longestDeal: maybe(12 * HOUR),
    } as const;
    return dcaFor(wallet, { ...terms, plan });
  }
  // The range reaches 1 to 6 % to either side of the price, narrow enough for the price to cross
  // levels and leave it often.
  const [below, above] = [0.01 + 0.05 * random(), 0.01 + 0.05 * random()];
  const plan = {
    direction: pick(random, 'long', 'short', 'neutral'),
    low: price * (1 - below),
    high: price * (1 + above),
    count: 3 + Math.floor(20 * random()),
    growth: pick(random, 1, 1.5),
    stopLoss: maybe(0.02),
    takeProfit: maybe(0.03),
    trailingStop: maybe(0.04),
    entryPrice: maybe(price * (1 + 0.01 * (random() - 0.5))),
    trailingUp: pick(random, 0, 3),
    trailingDown: pick(random, 0, 3),
    stopFollows: random() < 0.5,
  } as const;
  return gridFor(wallet, { ...terms, plan });
}

/**
 * Some weeks of an owner with many bots. `looks` returns the seconds until the account catches up with the market
 * again.
 */
function liveWithBots(seed: number, looks: () => number) {
  // Draws only what happens to the bots. `looks` needs a generator of its own, or the number of
  // steps would change the events and two lives with one seed could not be compared.
  const random = randomFrom(seed);
  const { account, prices, wallet, leap, wait } = testAccount();
  const { bots } = account;
  for (const pair of PAIRS.slice(0, 12)) {
    // A random bot may be refused, for lack of margin for example. The life then goes on without
    // it.
    attempt(() => bots.start(bots.add(randomBot(random, wallet, pair.symbol, prices.priceOf(pair))).id));
    for (let i = 0; i < 3; i++) {
      const bot = bots.all()[Math.floor(random() * bots.all().length)];
      if (!bot) continue;
      const { id } = bot;
      pick<() => unknown>(
        random,
        () => bots.rest(id, 'paused'),
        () => bots.start(id),
        () => bots.start(id),
        () => bots.buyNow(id),
        () => leap(bot.pair, prices.priceOf(bot.pair) * (0.85 + 0.3 * random())),
      )();
      // Up to two days pass between events. The cube makes short waits more frequent: a draw of
      // 0.5 gives 6 hours.
      for (let left = Math.ceil(2 * DAY * random() ** 3); left > 0; ) {
        // The steps add up to exactly the same wait whatever `looks` returns. It has to be above 0
        // for the loop to come to an end.
        const seconds = Math.min(left, looks());
        wait(seconds);
        left -= seconds;
      }
    }
  }
  return { account, prices, wallet };
}

/**
 * Ids differ between two accounts, so they are blanked. All other fields and the full log must be
 * equal.
 */
const withoutIds = (account: ReturnType<typeof testAccount>['account']) =>
  account.bots.all().map((bot): [object, readonly BotEntry[]] => [{ ...bot, id: '' }, account.bots.log(bot.id)]);

test.each([1, 2, 3, 4])('bots trade the same however the clock jumps, and every cent is accounted for (%i)', (seed) => {
  const often = randomFrom(seed, 1);
  // The sixth power gives mostly short steps and now and then one of hours: a draw of 0.5 is 507
  // seconds, and the longest is 9 hours. The other life takes each wait in one step, since 99 days
  // exceed it.
  const { account, prices, wallet } = liveWithBots(seed, () => Math.ceil(9 * HOUR * often() ** 6));
  expect(withoutIds(account)).toEqual(withoutIds(liveWithBots(seed, () => 99 * DAY).account));

  const { book, bots } = account;
  const now = account.now();
  // Makes sure that the lives were busy enough for the comparison to mean something.
  expect(book.trades().length).toBeGreaterThan(100);
  let worth = book.balanceOf(wallet);
  expect(worth).toEqual(sumOf(book.trades().map(({ pnl }) => pnl)).plus(10_000));
  for (const { id, earned, lots } of bots.all()) {
    const trades = book.trades().filter(({ position }) => position.bot === id);
    expect(earned).toBe(sumOf(trades.map(({ pnl }) => pnl)).toNumber());
    // A neutral grid can have a long and a short leg, so lots are matched to a leg by direction.
    for (const leg of book.positions().filter((each) => each.bot === id)) {
      const own = lots.filter(({ direction }) => direction === leg.direction);
      const paid = own.reduce((sum, { price, quantity }) => sum + price * quantity, 0);
      expect(leg.entry.times(leg.quantity).toNumber()).toBeCloseTo(paid, 6);
      const gain = leg.quantity.times(prices.markOf(leg.pair, now)).minus(paid);
      // Open legs are not in the balance yet, so their gain at the mark price, fees and funding
      // are added here. Costs have to be negative in the book for this sum to hold.
      worth = worth
        .plus(leg.direction === 'long' ? gain : gain.negated())
        .plus(leg.fees)
        .plus(leg.funding);
    }
  }
  // The book's equity must match the sum of balance and open legs to within half a cent.
  expect(book.equityOf(wallet, now).toNumber()).toBeCloseTo(worth.toNumber(), 2);
});
