/*
 * Checks the funding estimate and the spread on one shared ticker, including inputs that must give
 * null.
 */
import { expect, test } from 'vitest';
import type { Ticker } from '#records/market';
import { fundingEstimate, spreadPct } from './marketCosts';

const ticker: Ticker = {
  ...{ last_price: 100, index_price: 100, mark_price: 100, price_24h_pct: 0, high_24h: 0, low_24h: 0 },
  ...{ turnover_24h: 0, open_interest: 0, next_funding_time: 0 },
  ...{ funding_rate: 0.01, bid_price: '99.9', ask_price: '100.1' },
};

test('longs pay what shorts receive', () => {
  // The rate is a percentage: 0.01 / 100 on a value of 2 × 300 = 600 is 0.06.
  expect(fundingEstimate(ticker, 'long', 2, 300)).toBeCloseTo(-0.06);
  expect(fundingEstimate(ticker, 'short', 2, 300)).toBeCloseTo(0.06);
  expect(fundingEstimate(ticker, 'long', 0, 300)).toBeNull();
  expect(fundingEstimate(undefined, 'long', 2, 300)).toBeNull();
});

test('the spread is in percent of the price between bid and ask', () => {
  expect(spreadPct(ticker)).toBeCloseTo(0.2);
  expect(spreadPct({ ...ticker, bid_price: 0 })).toBeNull();
  // An ask of 99 is below the bid of 99.9, so there is no spread.
  expect(spreadPct({ ...ticker, ask_price: 99 })).toBeNull();
});
