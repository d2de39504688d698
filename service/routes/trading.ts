import type { Routes } from '#service/http';
import type { World } from '#service/world/createWorld';
import { readLimit } from './queryValues';

const MOST_ORDERS = 100;

export const tradingRoutes = (world: World): Routes => ({
  'GET /positions': ({ caller, query }) => world.accountOf(caller.id).positions(query),

  'GET /orders': ({ caller, query }) =>
    world.accountOf(caller.id).orders(query, readLimit(query.limit, MOST_ORDERS), query.cursor),

  'DELETE /orders/{id}': ({ caller, path }) => {
    const { id, status } = world.accountOf(caller.id).cancelOrder(path.id);
    return { id, status };
  },
});
