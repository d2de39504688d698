/*
 * Follows the money of bots from a single record up to whole exchanges. First comes what one bot
 * commits, then what remains free per exchange and account, then whether a new deal can still be
 * paid for. The last tests look at one deal: its margin in use, liquidation price, limit and
 * schedule. Many expected figures build on the same samples, a grid with 300 of capital and a DCA
 * ladder of 80, so changing a sample shifts several tests at once.
 */
import { expect, test } from 'vitest';
import type { WireDcaBot } from '#records/dcaBots';
import type { EquitySummary } from '#records/equity';
import type { WireGridBot } from '#records/gridBots';
import { type CapitalSources, capitalByExchange } from './capitalByExchange';
import { dcaCommittedCapital, gridCommittedCapital } from './committedCapital';
import { toDcaBot } from './DcaBot';
import { dcaCapitalInUse } from './dcaCapitalInUse';
import { dcaLiquidation } from './dcaLiquidation';
import { dcaMaxCapital } from './dcaMaxCapital';
import { dcaScheduleLabel } from './dcaScheduleLabel';
import { dealCapitalLimit } from './dealCapitalLimit';
import { toGridBot } from './GridBot';
import { isDcaSpent } from './isDcaSpent';
import { freeCapitalOf, marginBlockedPairs } from './marginBlockedPairs';
import { wireDca, wireGrid } from './sampleBots';

const now = Date.parse('2026-05-14T12:00:00Z');
const grid = (change: Partial<WireGridBot> = {}) => toGridBot({ ...wireGrid, ...change }, now);
const dca = (change: Partial<WireDcaBot> = {}) => toDcaBot({ ...wireDca, ...change }, now);

// Each trailing level adds one share of the capital, divided by the grid count plus one: 1000 × 2
// / 11 is about 181.82. The lock of 1100 then caps the sum of 1181.82.
test.each([
  [{ capital_usd: 1000, grid_count: 10, trailing_up_levels: 2 }, 1000 + 2000 / 11],
  [{ capital_usd: 1000, grid_count: 10, trailing_up_levels: 2, capital_lock: 1100 }, 1100],
  [{ capital_usd: '250' }, 250],
] as const)('committed capital of a grid with %j', (change, capital) =>
  expect(gridCommittedCapital(grid(change))).toBeCloseTo(capital, 9),
);

// A bot in a deal commits its whole ladder, not just what it has bought. With a limit of 45 the
// ladder ends at 40, because the next order would exceed it. Without holdings, earlier buys count
// only for a bot that buys by the clock.
test.each([
  ['in a deal', { holdings: '0.1', buys_count: 1 }, 80],
  ['in a deal, without averaging orders', { holdings: '0.1', so_enabled: false }, 10],
  ['in a deal, with a limit that two orders fit in', { holdings: '0.1', capital_lock: '45' }, 40],
  ['between two deals', { schedule_mode: 'continuous', buys_count: 3 }, 0],
  ['that buys by the clock and has begun', { buys_count: 1 }, 80],
  ['that buys by the clock and has not', {}, 0],
] as const)('committed capital of a DCA bot %s', (_, change, capital) =>
  expect(dcaCommittedCapital(dca(change))).toBe(capital),
);

/**
 * The arguments fill the slots of bybit alone. The amount of okx is a string, and binance has 0,
 * which keeps it out of the list of exchanges.
 */
const slots = (equity: object, available: object, free: object): Partial<EquitySummary> =>
  JSON.parse(
    JSON.stringify({
      per_exchange_slot: { bybit: equity, okx: { manual: '50' }, binance: { manual: 0 } },
      per_exchange_slot_available: { bybit: available },
      per_exchange_slot_free: { bybit: free },
    }),
  );
/**
 * With two trailing levels on a grid of 9, the first commits 300 + 300 × 2 / 10 = 360. The ended
 * one commits nothing, and the third belongs to the bots' own account.
 */
const claims = [
  grid({ trailing_up_levels: 2 }),
  grid({ pair: 'SOLUSDT', status: 'terminated' }),
  grid({ pair: 'DOTUSDT', account_slot: 'bot' }),
];
/**
 * The second is paused and spells its exchange in capitals, yet its open deal still commits 80 on
 * bybit.
 */
const dcaBots = [dca({ pair: 'ADAUSDT' }), dca({ pair: 'ETHUSDT', exchange: 'BYBIT', holdings: 1, status: 'paused' })];
const sources: CapitalSources = {
  grid: claims,
  dca: dcaBots,
  equity: slots({ manual: '1000', bot: '5' }, { manual: 700 }, {}),
  keys: [],
  accountMode: 'shared',
};

test('an exchange’s free capital is its equity without what its bots may use', () => {
  const [bybit, ...others] = capitalByExchange(sources);
  // Committed are 360 + 80 = 440, which leaves 560 of 1000. The pairs are ordered by the amount
  // they commit, the largest first.
  expect(bybit).toEqual({
    exchange: 'bybit',
    equity: 1000,
    committed: 440,
    free: 560,
    slot: 'single_or_manual',
    takesNewBots: true,
    dualWallet: true,
    pairs: [
      { pair: 'BTCUSDT', kind: 'grid', committed: 360, running: true },
      { pair: 'ETHUSDT', kind: 'dca', committed: 80, running: false },
      { pair: 'ADAUSDT', kind: 'dca', committed: 0, running: true },
    ],
  });
  // The bots' account has 5 but commits 300; its free capital stops at 0 instead of turning
  // negative.
  expect(others).toMatchObject([
    { exchange: 'bybit', slot: 'bot', equity: 5, committed: 300, free: 0, pairs: [{ pair: 'DOTUSDT' }] },
    { exchange: 'okx', committed: 0, free: 50, pairs: [] },
  ]);
});

// Held is the equity without the available part, and reserved is the available part without the
// free one: 1000 − 700 = 300 and 700 − 600 = 100. Inconsistent figures are clamped: free can't
// exceed available, available can't exceed the equity, and neither drops below 0. `free` is also
// limited by the available amount, as in the second row, but not by `freeGate`.
test.each([
  [700, 600, { free: 560, exchangeHeld: 300, botReserved: 100, freeGate: 600 }],
  ['100.5', '200', { free: 100.5, exchangeHeld: 899.5, botReserved: 0, freeGate: 100.5 }],
  [1200, -5, { free: 560, exchangeHeld: 0, botReserved: 1000, freeGate: 0 }],
])('with %s available and %s free, the equity is split into held, reserved and free', (available, free, expected) => {
  const equity = slots({ manual: 1000 }, { manual: available }, { manual: free });
  expect(capitalByExchange({ ...sources, equity })[0]).toMatchObject(expected);
});

test('for bots with their own account, only that account’s money and bots count', () => {
  const key = { exchange: 'bybit', account_mode: 'split' } as const;
  const withKeys = (...keys: readonly object[]) =>
    capitalByExchange({
      ...sources,
      keys: JSON.parse(JSON.stringify(keys)),
      grid: [...claims, grid({ account_slot: 'single_or_manual' })],
    })[0];
  // Bots of this account, and those without an account in their record.
  const own = { slot: 'bot', equity: 5, free: 0, committed: 300 + 360 + 80 };
  expect(withKeys(key, { ...key, slot_type: 'bot' })).toMatchObject(own);
  // Until there is a key for it, bots trade on the main account.
  expect(withKeys(key)).toMatchObject({ slot: 'single_or_manual', equity: 1000, committed: 360 + 300 + 80 });
});

test('a bot that cannot pay for its ladder names the pairs whose bots hold the money', () => {
  const poor = capitalByExchange({ ...sources, equity: slots({ manual: 500 }, {}, {}) });
  // 500 − 440 leaves 60, too little for a ladder of 80. ADAUSDT is not named because its bot
  // commits nothing.
  expect(marginBlockedPairs(dca(), poor)).toEqual(['BTCUSDT', 'ETHUSDT']);
  // Without averaging orders the bot needs just its first buy of 10, which fits into the 60.
  expect(marginBlockedPairs(dca({ so_enabled: false }), poor)).toBeNull();
  // A bot already in a deal is not blocked.
  expect(marginBlockedPairs(dca({ holdings: 1 }), poor)).toBeNull();
  // Without figures for the exchange nothing can be said, so the bot isn't reported as blocked.
  expect(marginBlockedPairs(dca({ exchange: 'binance' }), poor)).toBeNull();
  expect([freeCapitalOf('Bybit', poor), freeCapitalOf('binance', poor)]).toEqual([60, null]);
});

test('a bot without an account in its record needs the money of the account that new bots trade on', () => {
  const keys = JSON.parse('[{ "exchange": "bybit", "account_mode": "split", "slot_type": "bot" }]');
  const equity = slots({ manual: 370, bot: 100 }, {}, {});
  const capital = capitalByExchange({
    ...sources,
    keys,
    equity,
    grid: [grid({ account_slot: 'single_or_manual' })],
    dca: [],
  });
  // The main account has 370 − 300 = 70 left, less than the 80 needed. The bots' account has 100,
  // so the same bot without a slot is not blocked.
  expect(marginBlockedPairs(dca({ account_slot: 'single_or_manual' }), capital)).toEqual(['BTCUSDT']);
  expect(marginBlockedPairs(dca(), capital)).toBeNull();
});

test('new bots are offered no more than the service lets them use', () => {
  const reserved = capitalByExchange({ ...sources, equity: slots({ manual: 1000 }, { manual: 700 }, { manual: 50 }) });
  // Equity without commitments would leave 560, but the service reports only 50 as free, and the
  // smaller amount counts. That is also below the ladder's 80, so the next check finds the bot
  // blocked.
  expect(freeCapitalOf('bybit', reserved)).toBe(50);
  expect(marginBlockedPairs(dca(), reserved)).toEqual(['BTCUSDT', 'ETHUSDT']);
});

test('an open deal is calculated with the leverage that it was opened with', () => {
  const deal = { leverage: 2, leverage_active: 5, invested_usd: 500, holdings: 5, avg_entry_usd: 100 };
  // 500 invested at the active leverage of 5 is a margin of 100; the configured leverage of 2
  // would give 250.
  expect(dcaCapitalInUse(dca(deal))).toBe(100);
  // With a maintenance rate of 0.01, an entry at 100 and leverage 5 give 100 × (1 − 1/5) / 0.99,
  // about 80.808. Without an active leverage the configured 2 applies, and the price is 50 / 0.99.
  expect(dcaLiquidation(dca({ ...deal, so_enabled: false }))?.liq).toBeCloseTo(80.808, 3);
  expect(dcaLiquidation(dca({ ...deal, leverage_active: null, so_enabled: false }))?.liq).toBeCloseTo(50.505, 3);
  // With no invested amount in the record, the margin is estimated as buys times amount, 3 × 20.
  // An invested amount of 0 is a known figure and must not trigger that estimate.
  expect(dcaCapitalInUse(dca({ buys_count: 3, amount_per_buy: 20 }))).toBe(60);
  expect(dcaCapitalInUse(dca({ buys_count: 3, invested_usd: 0 }))).toBe(0);
  expect(dcaMaxCapital(dca({ amount_per_buy: Number.NaN, so_enabled: false }))).toBe(0);
});

// The capital is used up once another buy no longer fits: 80 + 20 just reaches 100, while 81 + 20
// exceeds it. At leverage 5 the margin of 81 is only 16.2. In cycle mode the limit does not end
// the deal's buying this way.
test.each([
  [{ invested_usd: 80 }, false],
  [{ invested_usd: 81 }, true],
  [{ invested_usd: 81, leverage_active: 5 }, false],
  [{ invested_usd: 81, cycle_mode: true }, false],
])('a deal of a bot with %j, which buys for 20 and is limited to 100, has used up its capital: %s', (change, isSpent) =>
  expect(isDcaSpent(dca({ amount_per_buy: 20, capital_lock: '100', ...change }))).toBe(isSpent),
);

// The continuous mode takes precedence over an interval that is also set, and 168 hours get a word
// instead of a number.
test.each([
  [{ interval_minutes: 90 }, '1j 30m'],
  [{ interval_minutes: 120 }, '2j'],
  [{ interval_minutes: 45 }, '45m'],
  [{ interval_hours: 12 }, '12j'],
  [{ interval_hours: 168 }, 'weekly'],
  [{ interval: 'custom' }, 'custom'],
  [{ schedule_mode: 'continuous', interval_hours: 24 }, 'back-to-back'],
])('a bot with %j says when it buys', (change, label) => expect(dcaScheduleLabel(dca(change))).toBe(label));

// In cycle mode the ladder bounds the deal, so a lock of 500 doesn't raise it above 80. A bot that
// also buys by the clock can go on up to its lock, and without a lock there is no limit, hence
// null.
test.each([
  ['its ladder alone', { cycle_mode: true, capital_lock: '500' }, 80],
  ['a ladder that its lock cuts off', { cycle_mode: true, capital_lock: '45' }, 40],
  ['buys by the clock too', { capital_lock: '500' }, 500],
  ['no averaging orders', { so_enabled: false, capital_lock: '500' }, 500],
  ['no averaging orders and no lock', { so_enabled: false }, null],
] as const)('largest margin of a deal with %s', (_, change, most) => expect(dealCapitalLimit(dca(change))).toBe(most));
