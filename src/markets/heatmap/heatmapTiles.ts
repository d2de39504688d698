import { numberOrNull } from '#base/numberOrNull';
import { HEATMAP_MAX_TILES, type HEATMAP_PERIODS } from '#core/format/heatmap';
import type { AllTickers, CoinHeatmapData, HeatmapCoin, MarketPair } from '#records/market';
import { type Rect, squarifyTreemap } from './squarifyTreemap';

export type HeatmapPeriod = (typeof HEATMAP_PERIODS)[number];

/** A coin on the map, with its place. */
export interface Tile extends Rect {
  readonly symbol: string;
  /** In capitals. */
  readonly base: string;
  /** Change over the chosen period, in percent. */
  readonly change: number | null;
  readonly coin: HeatmapCoin | null;
  /** Price on the exchange. This and the next two are null while unknown. */
  readonly price: number | null;
  readonly change24h: number | null;
  readonly turnover: number | null;
  /** Whether the size comes from the turnover, because the market cap is unknown. */
  readonly isByTurnover: boolean;
}

const COIN_CHANGES = { '1h': 'chg_1h', '24h': 'chg_24h', '7d': 'chg_7d', '30d': 'chg_30d' } as const;

interface Market {
  readonly pairs: readonly MarketPair[];
  readonly tickers: AllTickers['tickers'] | undefined;
  readonly coins: CoinHeatmapData['coins'] | undefined;
  readonly period: HeatmapPeriod;
}

const baseOf = ({ base }: MarketPair) => (base ?? '').toUpperCase();

/** Tiles for the largest coins of an exchange, and the number of coins without a tile. */
export function heatmapTiles({ pairs, tickers, coins, period }: Market) {
  const byBase = new Map<string, MarketPair>();
  for (const pair of pairs) {
    const base = baseOf(pair);
    if (base && !byBase.has(base)) byBase.set(base, pair);
  }

  const weighed = [...byBase].flatMap(([base, { symbol }]) => {
    const coin = coins?.[base] ?? null;
    const ticker = tickers?.[symbol];
    const cap = numberOrNull(coin?.market_cap);
    const turnover = numberOrNull(ticker?.turnover_24h);
    const weight = cap ?? turnover ?? 0;
    if (weight <= 0) return [];
    const change24h = numberOrNull(ticker?.price_24h_pct);
    const ownChange = period === '24h' ? change24h : null;
    const change = ownChange ?? numberOrNull(coin?.[COIN_CHANGES[period]]);
    const price = numberOrNull(ticker?.last_price);
    return [{ key: base, weight, symbol, base, change, coin, price, change24h, turnover, isByTurnover: cap === null }];
  });
  const shown = weighed.toSorted((one, other) => other.weight - one.weight).slice(0, HEATMAP_MAX_TILES);

  const [largest, ...others] = shown;
  const rest = others.reduce((sum, { weight }) => sum + weight, 0);
  // The largest coin takes at most half of the map.
  const isTooLarge = largest !== undefined && others.length > 0 && largest.weight > rest;
  const places = squarifyTreemap(isTooLarge ? [{ ...largest, weight: rest }, ...others] : shown);
  const tiles = shown.flatMap(({ key, weight, ...tile }): Tile[] => {
    const place = places.get(key);
    return place ? [{ ...tile, ...place }] : [];
  });
  return { tiles, hidden: Math.max(0, byBase.size - tiles.length) };
}
