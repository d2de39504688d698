/*
 * Serves pair lists, tickers, candles, rankings and a few derived figures. A handler typically
 * finds the pairs with `pairsOn` or `pairNamed`, reads the numbers in the query with the shared
 * readers, and then asks `prices` for the data. Just one of them, the rating, needs the caller's
 * world, for a setting. The two rankings share `curatedBy` and differ in the figure they sort by.
 */
import { DAY } from '#base/durations';
import type { CuratedPair } from '#records/market';
import type { Routes } from '#service/http';
import { coinFigures } from '#service/market/coinFigures';
import { marketMood } from '#service/market/marketMood';
import { technicalRating } from '#service/market/technicalRating';
import { calendarBetween } from '#service/news/calendar';
import type { Prices } from '#service/prices/createPrices';
import { EXCHANGES } from '#service/prices/exchanges';
import { pairNamed, pairsOn } from '#service/prices/pairs';
import type { World } from '#service/world/createWorld';
import { readLimit, readTimeframe, readWhole } from './queryValues';

/**
 * Used for both the JSON candles and the download, so that the two have the same limit.
 */
const MOST_CANDLES = 1000;
const MOST_PAIRS = 500;

export const marketRoutes = (prices: Prices, world: World): Routes => ({
  'GET /markets/exchanges': () => EXCHANGES,

  'GET /markets/pairs': ({ query }) => {
    // Lowercase, like the text it is compared with below. Otherwise a search for `BTC` would find
    // nothing.
    const search = query.search?.trim().toLowerCase() ?? '';
    // The filter comes before the cut, so the limit counts matching pairs and not the pairs that
    // were searched.
    return pairsOn(query.exchange)
      .filter(({ symbol, name }) => `${symbol} ${name}`.toLowerCase().includes(search))
      .slice(0, readLimit(query.limit, MOST_PAIRS))
      .map(({ symbol, base, name }) => ({ symbol, base, name }));
  },

  'GET /markets/pair/{symbol}': ({ path, query }) => {
    return prices.ticker(pairNamed(path.symbol, query.exchange));
  },

  'GET /markets/all-tickers': ({ query }) => {
    // Builds entries of symbol and figures, which become one object keyed by symbol. `as const`
    // keeps each entry a tuple.
    const tickers = pairsOn(query.exchange).map((pair) => {
      const { last_price, price_24h_pct, turnover_24h } = prices.ticker(pair);
      return [pair.symbol, { last_price, price_24h_pct, turnover_24h }] as const;
    });
    return { tickers: Object.fromEntries(tickers), at: prices.now() };
  },

  'GET /markets/candles': ({ query }) => {
    return prices.candles(
      pairNamed(query.symbol, query.exchange),
      readTimeframe(query.tf),
      readLimit(query.limit, MOST_CANDLES),
      readWhole('until', query.until),
    );
  },

  'GET /markets/candles/download': ({ query, response }) => {
    const pair = pairNamed(query.symbol, query.exchange);
    const tf = readTimeframe(query.tf);
    const rows = prices
      .candles(pair, tf, readLimit(query.limit, MOST_CANDLES))
      .map(({ time, open, high, low, close, volume }) => [time, open, high, low, close, volume].join(','));
    response.setHeader('Content-Type', 'text/csv; charset=utf-8');
    // The name is made from the pair that was found and the timeframe that was read, not from the
    // raw text of the query.
    response.setHeader('Content-Disposition', `attachment; filename="candles-${pair.symbol}-${tf}.csv"`);
    // The header line is there even without candles, and the last item of the list ends the final
    // row with a line break.
    response.end(['time,open,high,low,close,volume', ...rows, ''].join('\n'));
  },

  'GET /markets/curated-pairs/top-movers': ({ query }) => {
    // Ranked by the size of the move in either direction: a pair at -8 comes before one at +5.
    return curatedBy(prices, query.exchange, ({ price_24h_pct }) => Math.abs(price_24h_pct)).slice(
      0,
      readLimit(query.limit, MOST_PAIRS),
    );
  },

  'GET /markets/curated-pairs/top-volume': ({ query }) => {
    return curatedBy(prices, query.exchange, ({ turnover_24h }) => turnover_24h).slice(
      0,
      readLimit(query.limit, MOST_PAIRS),
    );
  },

  'GET /markets/sentiment': () => {
    // Looks one day ahead from the service's own clock. Just the number of events with high impact
    // goes into the mood, not the events themselves.
    const now = Number(prices.now());
    const important = calendarBetween(now, now + DAY).filter(({ impact }) => impact === 'high');
    return marketMood(prices, important.length);
  },

  'GET /markets/heatmap': () => coinFigures(prices),

  'GET /markets/tv-rating': ({ caller, query }) => {
    const pair = pairNamed(query.symbol, query.exchange);
    const enabled = world.of(caller.id).detectorSettings.preset().tv_rating_enabled;
    // The number of bars is fixed, so the client chooses the timeframe but not how far back the
    // rating looks.
    const bars = prices.candles(pair, readTimeframe(query.tf), 200);
    // For example, `bybit` and `BTCUSDT` give `BYBIT:BTCUSDT`.
    const ticker = `${pair.exchange.toUpperCase()}:${pair.symbol}`;
    // With the setting off, the rating is null, but the pair and the timeframe have been read by
    // then, so a wrong one is still refused.
    return { enabled, rating: enabled ? technicalRating(bars, ticker) : null };
  },
});

/** All pairs of an exchange, sorted by `figure`, largest first. */
function curatedBy(prices: Prices, exchange: string | undefined, figure: (pair: CuratedPair) => number): CuratedPair[] {
  // `map` makes a new array, so sorting in place leaves the list from `pairsOn` as it was. Pairs
  // with equal figures keep their order from that list.
  return pairsOn(exchange)
    .map((pair) => {
      const { last_price, price_24h_pct, turnover_24h } = prices.ticker(pair);
      return { symbol: pair.symbol, base: pair.base, last_price, price_24h_pct, turnover_24h };
    })
    .sort((a, b) => figure(b) - figure(a));
}
