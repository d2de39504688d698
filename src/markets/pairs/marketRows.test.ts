/*
 * Checks how pairs and tickers become rows, and how views and the search choose and sort them. The
 * tests share one `market` of four pairs, whose one-letter coin names let an order be written as a
 * string such as 'BCAD'.
 */
import { expect, test } from 'vitest';
import type { WatchlistItem } from '#records/watchlist';
import { type MarketView, marketRows, rowsOfView, searchRows, topMovers } from './marketRows';

/**
 * DUSDT has no ticker below, so its figures are null. They sort as 0, which puts it last in
 * `popular` and `all`.
 */
const PAIRS = ['AUSDT', 'BUSDT', 'CUSDT', 'DUSDT'].map((symbol) => ({ symbol, base: symbol.charAt(0) }));
const TICKERS = {
  AUSDT: { last_price: 1, price_24h_pct: 2, turnover_24h: 10 },
  BUSDT: { last_price: 2, price_24h_pct: -5, turnover_24h: 30 },
  CUSDT: { last_price: 3, price_24h_pct: 4, turnover_24h: 20 },
};
const market = marketRows(PAIRS, TICKERS);

const watch = (symbol: string, price: `${number}` | null): WatchlistItem => ({
  symbol,
  exchange: 'okx',
  position: 0,
  created_at: '2026-05-14T07:00:00Z',
  current_price: price,
  change_24h_pct: null,
});

test.each<[MarketView, string]>([
  ['popular', 'BCAD'],
  ['all', 'BCAD'],
  ['gainers', 'CA'],
  ['losers', 'B'],
])('the view "%s" lists %s in this order', (view, bases) => {
  expect(
    rowsOfView(view, market, [])
      .map(({ base }) => base)
      .join(''),
  ).toBe(bases);
});

test('the watchlist uses its own prices, and contains pairs of other exchanges', () => {
  // An item's own values go first and the market fills the gaps: A keeps 1.5 but takes its change
  // of 2 from the ticker, and B falls back to price 2. X is not in the market, so it keeps its
  // exchange.
  expect(
    rowsOfView('watchlist', market, [watch('XUSDT', '9'), watch('AUSDT', '1.5'), watch('BUSDT', null)]),
  ).toMatchObject([
    { base: 'X', exchange: 'okx', price: 9, change: null, turnover: null },
    { base: 'A', exchange: undefined, price: 1.5, change: 2, turnover: 10 },
    { base: 'B', price: 2 },
  ]);
});

test('the top movers are chosen among pairs with a known change', () => {
  expect(topMovers(market)).toMatchObject({ gainer: { base: 'C' }, loser: { base: 'B' } });
  expect(topMovers(marketRows(PAIRS, undefined))).toEqual({ gainer: undefined, loser: undefined });
});

test('the search finds pairs by coin and by symbol', () => {
  expect(searchRows(market, 'BUS')).toMatchObject([{ base: 'B' }]);
  // An empty search returns the same array, not a copy.
  expect(searchRows(market, '')).toBe(market);
});
