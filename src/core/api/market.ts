/*
 * Asks for market data such as pairs, tickers, rankings and candles. Apart from `getTvRating`, the
 * requests take no token. An empty exchange becomes undefined throughout, so a choice that was
 * cleared counts as none. `candlesDownloadUrl` sends nothing itself: it joins origin, path and
 * query into an address.
 */
import { buildQuery } from '#base/buildQuery';
import { API_ORIGIN } from '#base/settings';
import type { TimeframeCode, UnixSeconds } from '#records/units';
import { callService, type Token } from './callService';
import { servicePath } from './servicePath';

export const getExchanges = () => callService('GET /markets/exchanges', {});
/**
 * A cleared search field gives an empty text, which counts as no search. The limit is passed each
 * time, 50 unless the caller sets it.
 */
export const listPairs = (exchange?: string, search?: string, limit = 50) =>
  callService('GET /markets/pairs', {
    query: { exchange: exchange || undefined, search: search || undefined, limit },
  });

export const getPairTicker = (symbol: string, exchange?: string) =>
  callService('GET /markets/pair/{symbol}', { path: { symbol }, query: { exchange: exchange || undefined } });
export const getAllTickers = (exchange?: string) =>
  callService('GET /markets/all-tickers', { query: { exchange: exchange || undefined } });
/**
 * The limit comes first, so a caller that only wants to name an exchange passes undefined before
 * it and gets the default of 100.
 */
export const getTopMovers = (limit = 100, exchange?: string) =>
  callService('GET /markets/curated-pairs/top-movers', { query: { limit, exchange: exchange || undefined } });
export const getTopVolume = (limit = 100, exchange?: string) =>
  callService('GET /markets/curated-pairs/top-volume', { query: { limit, exchange: exchange || undefined } });

export const getMarketSentiment = () => callService('GET /markets/sentiment', {});
export const getMarketHeatmap = () => callService('GET /markets/heatmap', {});
export const getTvRating = (token: Token, symbol: string, tf: TimeframeCode, exchange?: string) =>
  callService('GET /markets/tv-rating', { token, query: { symbol, tf, exchange: exchange || undefined } });

/** `until` is the time of the newest candle to return. */
export const getCandles = (symbol: string, tf: TimeframeCode, limit = 200, exchange?: string, until?: UnixSeconds) =>
  callService('GET /markets/candles', { query: { symbol, tf, limit, exchange: exchange || undefined, until } });

/** Address from which the browser downloads the candles as a file. */
export const candlesDownloadUrl = (symbol: string, tf: TimeframeCode, limit = 1000, exchange?: string): string =>
  API_ORIGIN +
  servicePath('GET /markets/candles/download') +
  buildQuery({ symbol, tf, limit, exchange: exchange || undefined });
