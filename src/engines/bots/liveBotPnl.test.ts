/*
 * Checks the net result of open positions, first for a DCA deal, then for a grid's lots, and last
 * through `liveBotPnl`, which picks one of the two estimates by the bot's kind. The cases override
 * fields of a shared deal or lot, and ages are measured from one fixed `now`, so the funding
 * doesn't depend on when the tests run.
 */
import { expect, test } from 'vitest';
import type { OpenLot } from '#records/gridBots';
import { estimateDcaNetPnl } from './estimateDcaNetPnl';
import { estimateGridNetPnl } from './estimateGridNetPnl';
import { liveBotPnl } from './liveBotPnl';

const now = Date.parse('2026-05-14T16:00:00Z');
const start = '2026-05-14T00:00:00Z';
/**
 * Gross profit is 10. Fees of 0.055% on 100 and on 110 take 0.1155, and 16 hours of funding take
 * 0.02, which leaves 9.8645. A result of 7 shows that the fallback to `engineNet` was used.
 */
const deal = { qty: 1, mark: 110, invested: 100, dealStartAt: start, buys: 1, short: false, engineNet: 7 };

// Four buys average 16 × 5 / 8 = 10 hours, so their funding is 0.0125 instead of 0.02.
test.each([
  ['after fees and 16 hours of funding', {}, 9.8645],
  ['of an unknown number of buys', { buys: Number.NaN }, 9.8645],
  ['of four buys, which were held for 10 hours on average', { buys: 4 }, 9.872],
  ['as a short, which is paid the funding', { short: true }, -10.0955],
  ['with figures that came as texts', { qty: '1', mark: '110.0', invested: '100' }, 9.8645],
  ['that begins in the future', { dealStartAt: '2026-05-15T00:00:00Z' }, 9.8845],
  ['of an unknown age', { dealStartAt: null }, 9.8845],
  ['without a price', { mark: null }, 7],
  ['of an unknown size', { qty: null }, 7],
  ['without any figures', { mark: null, engineNet: Number.NaN }, null],
  ['that holds nothing', { qty: 0 }, null],
] as const)('a deal %s', (_, change, net) => {
  const estimate = estimateDcaNetPnl({ ...deal, ...change }, now);
  // Rounding removes floating-point noise, because `toBe` has no tolerance.
  expect(estimate === null ? null : Number(estimate.toFixed(9))).toBe(net);
});

/**
 * `at` is in seconds, but `now` is in milliseconds.
 */
const lot: OpenLot = { p: 100, q: 1, side: 'long', at: now / 1000 - 8 * 3600 };
const bought = 10 - 0.126 - 0.01;

test.each<[string, readonly OpenLot[] | null, number | null, number | null]>([
  ['bought 8 hours ago', [lot], 110, bought],
  ['sold short, which costs funding too', [{ ...lot, side: 'short' }], 110, -10 - 0.126 - 0.01],
  ['bought at an unknown time', [{ ...lot, at: null }], 110, bought + 0.01],
  ['beside broken ones', [lot, { ...lot, q: 0 }, { ...lot, p: '0' }], 110, bought],
  ['that don’t exist', [], 110, 0],
  ['without a price', [lot], null, 7],
  ['that are unknown', null, 110, 7],
])('net result of a grid’s lots %s', (_, lots, mark, net) =>
  expect(estimateGridNetPnl({ lots, mark, engineNet: 7 }, now)).toBeCloseTo(Number(net), 9),
);

test("a bot's result adds what it has closed and what it still holds", () => {
  const grid = { kind: 'grid', openLots: [lot], pnlReal: 5, pnlUnreal: Number.NaN } as const;
  expect(liveBotPnl(grid, 110, now)).toEqual({ realized: 5, unrealized: bought, total: 5 + bought });
  expect(liveBotPnl(grid, null, now)).toEqual({ realized: 5, unrealized: null, total: 5 });

  // With `holdings` null, the quantity has to be derived from the other fields. The NaN in
  // `pnlReal` must count as 0, or the total would be NaN too.
  const dca = {
    kind: 'dca',
    holdings: null,
    investedUsd: 100,
    avgEntry: 100,
    buysCount: 1,
    amountPerBuy: 100,
    dealStartAt: deal.dealStartAt,
    direction: 'long',
    pnlReal: Number.NaN,
    pnlUnreal: 7,
  } as const;
  expect(liveBotPnl(dca, 110, now).total).toBeCloseTo(9.8645, 9);
  // Holdings of 0 are a known figure, so `??` keeps them and `investedUsd` isn't used to derive a
  // quantity.
  expect(liveBotPnl({ ...dca, holdings: 0 }, 110, now)).toEqual({ realized: 0, unrealized: null, total: 0 });
});
