import type { Routes } from '#service/http';
import type { World } from '#service/world/createWorld';
import { readLimit } from './queryValues';

const MOST_ORDERS = 100;

export const tradingRoutes = (world: World): Routes => ({
  'GET /positions': ({ caller, query }) => world.of(caller.id).account.positions(query),

  'GET /orders': ({ caller, query }) =>
    world.of(caller.id).account.orders(query, readLimit(query.limit, MOST_ORDERS), query.cursor),

  'DELETE /orders/{id}': ({ caller, path }) => {
    const { id, status } = world.of(caller.id).account.cancelOrder(path.id);
    return { id, status };
  },
});
