import type { Routes } from '#service/http';
import type { Prices } from '#service/prices/createPrices';
import { pairNamed } from '#service/prices/pairs';
import { leastMargin } from '#service/world/bots/leastOrder';
import { readMultiple } from './queryValues';

export const dcaBotRoutes = (prices: Prices): Routes => ({
  'GET /dca/min-buy': ({ query }) => {
    const pair = pairNamed(query.pair, query.exchange);
    const leverage = Math.max(readMultiple('leverage', query.leverage) ?? 1, 1);
    return { min_buy_usd: leastMargin(pair, prices.priceOf(pair), leverage) };
  },
});
