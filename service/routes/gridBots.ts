import type { Routes } from '#service/http';
import type { Prices } from '#service/prices/createPrices';
import { pairNamed, pairsOn } from '#service/prices/pairs';
import { BOT_PRESETS } from '#service/world/bots/botPresets';
import { leastOrder } from '#service/world/bots/leastOrder';
import { suggestRange } from '#service/world/bots/suggestRange';
import { readMultiple, readTimeframe } from './queryValues';

export const gridBotRoutes = (prices: Prices): Routes => ({
  'GET /bots/presets': () => BOT_PRESETS,

  'GET /grid/suggest-range': ({ query }) =>
    suggestRange(
      prices,
      pairNamed(query.pair, query.exchange),
      readTimeframe(query.tf ?? '60'),
      readMultiple('mult', query.mult),
    ),

  'GET /grid/min-spec': ({ query }) => leastOrder(pairNamed(query.pair, query.exchange)),

  'GET /grid/min-specs-bulk': ({ query }) => ({
    items: pairsOn(query.exchange).map((pair) => ({ pair: pair.symbol, ...leastOrder(pair) })),
  }),
});
