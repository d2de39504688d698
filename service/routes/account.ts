import type { Routes } from '#service/http';
import type { People } from '#service/people/createPeople';
import type { Prices } from '#service/prices/createPrices';
import type { World } from '#service/world/createWorld';
import { backtestRoutes } from './backtests';
import { botControlRoutes } from './botControl';
import { dcaBotRoutes } from './dcaBots';
import { equityRoutes } from './equity';
import { gridBotRoutes } from './gridBots';
import { journalRoutes } from './journal';
import { paperBotRoutes } from './paperBots';
import { tradingRoutes } from './trading';

/** Routes of a user's trading account: orders, positions, equity, journal and bots. */
export const accountRoutes = (world: World, people: People, prices: Prices): Routes => ({
  ...tradingRoutes(world, prices),
  ...equityRoutes(world, people),
  ...journalRoutes(world),
  ...botControlRoutes(world),
  ...gridBotRoutes(world, prices),
  ...dcaBotRoutes(world, prices),
  ...paperBotRoutes(world),
  ...backtestRoutes(world),
});
