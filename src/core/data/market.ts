import {
  getAllTickers,
  getCandles,
  getExchanges,
  getMarketHeatmap,
  getMarketSentiment,
  getPairTicker,
  getTopMovers,
  getTopVolume,
  getTvRating,
  listPairs,
} from '#core/api/market';
import { defineQuery } from '#core/query/defineQuery';
import { queryClient } from '#core/query/queryClient';
import type { TimeframeCode } from '#records/units';
import { isAboutPair } from './isAboutPair';
import { newestCandles } from './newestCandles';

export const exchangesQuery = () =>
  defineQuery({ key: ['markets', 'exchanges'], fetch: getExchanges, gate: 'none', staleTime: 30 * 60_000 });

export const pairsQuery = (exchange?: string, search?: string, limit?: number) =>
  defineQuery({
    key: ['markets', 'pairs', exchange, search, limit],
    fetch: exchange ? () => listPairs(exchange, search, limit) : null,
    gate: 'none',
    staleTime: 60_000,
  });

/** Pause between two requests for candles. Short candles need shorter pauses. */
function candlesPoll(tf: TimeframeCode): number {
  if (['1', '3', '5'].includes(tf)) return 30_000;
  return ['15', '30', '60'].includes(tf) ? 60_000 : 5 * 60_000;
}

/** The newest candles of a pair. `paused` stops polling while something else brings them. */
export const candlesQuery = (
  symbol: string | undefined,
  tf: TimeframeCode,
  limit = 200,
  exchange?: string,
  paused = false,
) => {
  const key = ['markets', 'candles', symbol, tf, limit, exchange] as const;
  return defineQuery({
    key,
    fetch: symbol
      ? () =>
          newestCandles(queryClient.getQueryData(key), tf, limit, (count) => getCandles(symbol, tf, count, exchange))
      : null,
    gate: 'none',
    staleTime: candlesPoll(tf) / 2,
    poll: paused ? undefined : candlesPoll(tf),
    refetchOnWindowFocus: true,
    // The chart takes longer to appear than any other part of a screen.
    isUrgent: true,
  });
};

export const tvRatingQuery = (symbol: string | undefined, tf: TimeframeCode, exchange?: string, active = true) =>
  defineQuery({
    key: ['markets', 'tv-rating', symbol, tf, exchange],
    fetch: symbol && active ? (token) => getTvRating(token, symbol, tf, exchange) : null,
    staleTime: 5 * 60_000,
    poll: 5 * 60_000,
    keepPrevious: isAboutPair(symbol),
  });

/**
 * Has no `keepPrevious`: orders are sized with this price, so another market's price must never show, not even while
 * this one is loading.
 */
export const tickerQuery = (pair?: string, exchange?: string) =>
  defineQuery({
    key: ['markets', 'ticker', pair, exchange],
    fetch: pair ? () => getPairTicker(pair, exchange) : null,
    gate: 'none',
    staleTime: 3_000,
    poll: 5_000,
    refetchOnWindowFocus: true,
  });

export const sentimentQuery = () =>
  defineQuery({
    key: ['markets', 'sentiment'],
    fetch: getMarketSentiment,
    gate: 'none',
    staleTime: 30_000,
    poll: 60_000,
    keepPrevious: true,
  });

export const heatmapQuery = () =>
  defineQuery({
    key: ['markets', 'heatmap'],
    fetch: getMarketHeatmap,
    gate: 'none',
    staleTime: 10 * 60_000,
    poll: 10 * 60_000,
  });

/** All screens share one answer; each polls as often as it needs. */
export const allTickersQuery = (exchange?: string, poll = 30_000) =>
  defineQuery({
    key: ['markets', 'all-tickers', exchange],
    fetch: exchange ? () => getAllTickers(exchange) : null,
    gate: 'none',
    staleTime: Math.min(60_000, poll),
    poll,
    keepPrevious: true,
    refetchOnWindowFocus: true,
  });

/** Hourly candles of the last day, for the small trend beside a pair. */
export const miniTrendQuery = (symbol: string, exchange: string | undefined) =>
  defineQuery({
    key: ['markets', 'mini-trend', exchange ?? '', symbol],
    fetch: () => getCandles(symbol, '60', 24, exchange),
    gate: 'none',
    staleTime: 15 * 60_000,
    keepMs: 30 * 60_000,
  });

const CURATED = { gate: 'none', staleTime: 60_000, poll: 30_000, keepPrevious: true } as const;

export const topMoversQuery = (limit = 100, exchange?: string) =>
  defineQuery({
    key: ['markets', 'top-movers', limit, exchange],
    fetch: () => getTopMovers(limit, exchange),
    ...CURATED,
  });
export const topVolumeQuery = (limit = 100, exchange?: string) =>
  defineQuery({
    key: ['markets', 'top-volume', limit, exchange],
    fetch: () => getTopVolume(limit, exchange),
    ...CURATED,
  });
