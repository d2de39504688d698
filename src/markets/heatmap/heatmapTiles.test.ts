/*
 * Checks how `heatmapTiles` merges, weighs and orders coins, with the same three tickers in each
 * test and market caps that vary.
 */
import { expect, test } from 'vitest';
import type { HeatmapCoin } from '#records/market';
import { type HeatmapPeriod, heatmapTiles } from './heatmapTiles';

const pair = (base: string, quote = 'USDT') => ({ symbol: `${base.toUpperCase()}${quote}`, base });
const ticker = (turnover: number, change = 1) => ({ last_price: 2, price_24h_pct: change, turnover_24h: turnover });

function mapOf(pairs: ReturnType<typeof pair>[], coins: Record<string, HeatmapCoin>, period: HeatmapPeriod = '24h') {
  const tickers = { BTCUSDT: ticker(9), ETHUSDT: ticker(4, -2), NEWUSDT: ticker(3) };
  return heatmapTiles({ pairs, tickers, coins, period });
}

test('the largest coin takes at most half of the map', () => {
  // BTC's weight of 90 is cut to that of the rest, 10, so each coin gets half of 100 × 100.
  const { tiles } = mapOf([pair('ETH'), pair('BTC')], { BTC: { market_cap: 90 }, ETH: { market_cap: 10 } });
  expect(tiles.map(({ base, w, h }) => [base, w * h])).toEqual([
    ['BTC', 5000],
    ['ETH', 5000],
  ]);
});

test('each coin has one tile, sized by market cap or else by turnover, and none without both', () => {
  const pairs = [pair('BTC'), pair('btc', 'USDC'), pair('NEW'), pair('ETH'), pair('NIL')];
  // Of four bases two are hidden. ETH's market cap of 0 is a known value, so its turnover isn't
  // used, and NIL has neither figure. The second BTC pair is merged into the first and not
  // counted.
  const { tiles, hidden } = mapOf(pairs, { BTC: { market_cap: 9 }, ETH: { market_cap: 0 } });
  expect(tiles).toMatchObject([
    { symbol: 'BTCUSDT', isByTurnover: false },
    { symbol: 'NEWUSDT', isByTurnover: true },
  ]);
  expect(hidden).toBe(2);
});

test.each<[HeatmapPeriod, number | null]>([
  ['24h', -2],
  ['7d', 7],
  ['30d', null],
])('over %s the change of a coin is %s', (period, change) => {
  // Over 24h the ticker's −2 wins over the record's 5.
  const coin = { market_cap: 1, chg_24h: 5, chg_7d: 7 };
  expect(mapOf([pair('ETH')], { ETH: coin }, period).tiles).toMatchObject([{ change }]);
});
