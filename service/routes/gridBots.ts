/*
 * Connects the grid bot routes to the caller's account, in the same pattern as the DCA bots: a
 * builder to deploy and edit, a lookup by kind and id, and shared handlers for a bot's life. The
 * planning routes for ranges and least orders work from the query alone, without an account.
 * Portfolio and capital figures do read the caller's account.
 */
import type { Routes } from '#service/http';
import type { Prices } from '#service/prices/createPrices';
import { pairNamed, pairsOn } from '#service/prices/pairs';
import { botPresets } from '#service/world/bots/botPresets';
import { gridRecord } from '#service/world/bots/gridRecord';
import { leastOrder } from '#service/world/bots/leastOrder';
import { gridCapital, gridPortfolio } from '#service/world/bots/portfolio';
import { suggestRange } from '#service/world/bots/suggestRange';
import type { World } from '#service/world/createWorld';
import { botLife } from './botLife';
import { readMultiple, readTimeframe } from './queryValues';

/**
 * `prices` serves both the list and the suggested range. For that range a missing `tf` counts as
 * `60`, while `mult` has no default here.
 */
export function gridBotRoutes(world: World, prices: Prices): Routes {
  const life = botLife(world, 'grid');

  return {
    'GET /bots/presets': ({ say }) => botPresets(say),

    'GET /grid': ({ caller }) => {
      const { bots } = world.of(caller.id).account;
      // The same collection also holds DCA bots, which `gridRecord` must not receive.
      const grids = bots.all().filter((bot) => bot.kind === 'grid');
      return { items: grids.map((bot) => gridRecord(bot, bots, prices.priceOf(bot.pair))) };
    },

    'POST /grid/deploy': ({ caller, body }) => ({ id: world.of(caller.id).botBuilder.deployGrid(body).id }),

    'PATCH /grid/{id}': ({ caller, path, body }) => {
      const { botBuilder, botCare } = world.of(caller.id);
      // `known` runs before the edit because it is an argument, so if it throws, nothing is
      // edited. The reply then repeats the id from the path.
      botBuilder.editGrid(botCare.known('grid', path.id), body);
      return { id: path.id };
    },

    'DELETE /grid/{id}': life.remove,
    'PATCH /grid/{id}/activate': life.activate,
    'PATCH /grid/{id}/pause': life.pause,
    'PATCH /grid/{id}/resume': life.resume,
    'PATCH /grid/{id}/stop': life.stop,
    'PATCH /grid/{id}/stop-close': life.stopAndClose,
    'GET /grid/{id}/events': life.events,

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

    'GET /grid/portfolio-check': ({ caller, query }) => gridPortfolio(world.of(caller.id).account, query.exchange),
    'GET /grid/aggregate-capital': ({ caller, query }) => gridCapital(world.of(caller.id).account, query.exchange),
  };
}
