import { type Routes, refuse } from '#service/http';
import type { Prices } from '#service/prices/createPrices';
import { EXCHANGES, isExchange } from '#service/prices/exchanges';
import { PAIRS, pairNamed } from '#service/prices/pairs';
import { isTimeframe } from '#service/prices/timeframes';
import { invalid, readLimit, readWhole } from './queryValues';

const MOST_CANDLES = 1000;
const MOST_PAIRS = 500;

export const marketRoutes = (prices: Prices): Routes => ({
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
    if (!isTimeframe(query.tf)) throw invalid('tf', 'No such timeframe');
    return prices.candles(
      pairNamed(query.symbol),
      query.tf,
      readLimit(query.limit, MOST_CANDLES),
      readWhole('until', query.until),
    );
  },
});

function checkExchange(id: string | undefined): void {
  if (id && !isExchange(id.toLowerCase())) throw refuse(404, 'EXCHANGE_INVALID', `No exchange ${id}`);
}
