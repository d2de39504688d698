import type { CuratedPair } from '#records/market';
import type { Routes } from '#service/http';
import { coinFigures } from '#service/market/coinFigures';
import { marketMood } from '#service/market/marketMood';
import { technicalRating } from '#service/market/technicalRating';
import { calendarBetween } from '#service/news/calendar';
import type { Prices } from '#service/prices/createPrices';
import { EXCHANGES, exchangeNamed } from '#service/prices/exchanges';
import { PAIRS, pairNamed } from '#service/prices/pairs';
import { DAY } from '#service/prices/timeframes';
import type { World } from '#service/world/createWorld';
import { readLimit, readTimeframe, readWhole } from './queryValues';

const MOST_CANDLES = 1000;
const MOST_PAIRS = 500;

export const marketRoutes = (prices: Prices, world: World): Routes => ({
  'GET /markets/exchanges': () => EXCHANGES,

  'GET /markets/pairs': ({ query }) => {
    checkExchange(query.exchange);
    const search = query.search?.trim().toLowerCase() ?? '';
    return PAIRS.filter(({ symbol, name }) => `${symbol} ${name}`.toLowerCase().includes(search))
      .slice(0, readLimit(query.limit, MOST_PAIRS))
      .map(({ symbol, base, name }) => ({ symbol, base, name }));
  },

  'GET /markets/pair/{symbol}': ({ path, query }) => {
    checkExchange(query.exchange);
    return prices.ticker(pairNamed(path.symbol));
  },

  'GET /markets/all-tickers': ({ query }) => {
    checkExchange(query.exchange);
    const tickers = PAIRS.map((pair) => {
      const { last_price, price_24h_pct, turnover_24h } = prices.ticker(pair);
      return [pair.symbol, { last_price, price_24h_pct, turnover_24h }] as const;
    });
    return { tickers: Object.fromEntries(tickers), at: prices.now() };
  },

  'GET /markets/candles': ({ query }) => {
    checkExchange(query.exchange);
    return prices.candles(
      pairNamed(query.symbol),
      readTimeframe(query.tf),
      readLimit(query.limit, MOST_CANDLES),
      readWhole('until', query.until),
    );
  },

  'GET /markets/candles/download': ({ query, response }) => {
    checkExchange(query.exchange);
    const { symbol } = pairNamed(query.symbol);
    const tf = readTimeframe(query.tf);
    const rows = prices
      .candles(pairNamed(symbol), tf, readLimit(query.limit, MOST_CANDLES))
      .map(({ time, open, high, low, close, volume }) => [time, open, high, low, close, volume].join(','));
    response.setHeader('Content-Type', 'text/csv; charset=utf-8');
    response.setHeader('Content-Disposition', `attachment; filename="candles-${symbol}-${tf}.csv"`);
    response.end(['time,open,high,low,close,volume', ...rows, ''].join('\n'));
  },

  'GET /markets/curated-pairs/top-movers': ({ query }) => {
    checkExchange(query.exchange);
    return curatedBy(prices, ({ price_24h_pct }) => Math.abs(price_24h_pct)).slice(
      0,
      readLimit(query.limit, MOST_PAIRS),
    );
  },

  'GET /markets/curated-pairs/top-volume': ({ query }) => {
    checkExchange(query.exchange);
    return curatedBy(prices, ({ turnover_24h }) => turnover_24h).slice(0, readLimit(query.limit, MOST_PAIRS));
  },

  'GET /markets/sentiment': () => {
    const now = Number(prices.now());
    const important = calendarBetween(now, now + DAY).filter(({ impact }) => impact === 'high');
    return marketMood(prices, important.length);
  },

  'GET /markets/heatmap': () => coinFigures(prices),

  'GET /markets/tv-rating': ({ caller, query }) => {
    checkExchange(query.exchange);
    const pair = pairNamed(query.symbol);
    const enabled = world.of(caller.id).detectorSettings.preset().tv_rating_enabled;
    const bars = prices.candles(pair, readTimeframe(query.tf), 200);
    const ticker = `${(query.exchange || 'bybit').toUpperCase()}:${pair.symbol}`;
    return { enabled, rating: enabled ? technicalRating(bars, ticker) : null };
  },
});

/** All pairs, those with the largest figure first. */
function curatedBy(prices: Prices, figure: (pair: CuratedPair) => number): CuratedPair[] {
  return PAIRS.map((pair) => {
    const { last_price, price_24h_pct, turnover_24h } = prices.ticker(pair);
    return { symbol: pair.symbol, base: pair.base, last_price, price_24h_pct, turnover_24h };
  }).sort((a, b) => figure(b) - figure(a));
}

function checkExchange(id: string | undefined): void {
  if (id) exchangeNamed(id);
}
