/*
 * Starts a backtest of bot settings, over 30 days if the request gives no usable count, and
 * returns its state by id, so that a client can ask until it is done.
 */
import type { Routes } from '#service/http';
import { readBacktest } from '#service/world/bots/readBacktest';
import { readCount } from '#service/world/bots/readFigure';
import type { World } from '#service/world/createWorld';

const MOST_DAYS = 90;

export const backtestRoutes = (world: World): Routes => ({
  'POST /backtest/run': ({ caller, body }) =>
    world
      .of(caller.id)
      .backtests.start(readBacktest(body), readCount('period_days', body.period_days, MOST_DAYS) || 30),

  'GET /backtest/{id}': ({ caller, path }) => world.of(caller.id).backtests.get(path.id),
});
