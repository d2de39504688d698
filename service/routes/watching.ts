/*
 * Joins the route tables of the neighbouring modules into one, handing each just the parts it
 * needs. It holds no state, but creates the broadcast for the zone routes, so each call makes
 * another one. The tables are spread into a single object: if two had the same key, the later one
 * would silently win.
 */
import type { Routes } from '#service/http';
import type { SendMail } from '#service/mail';
import { createBroadcast } from '#service/market/createBroadcast';
import type { Detector } from '#service/market/createDetector';
import type { News } from '#service/news/createNews';
import type { Prices } from '#service/prices/createPrices';
import type { World } from '#service/world/createWorld';
import { alertRoutes } from './alerts';
import { chartRoutes } from './chart';
import { marketRoutes } from './market';
import { newsRoutes } from './news';
import { notificationRoutes } from './notifications';
import { signalRoutes } from './signals';
import { zoneRoutes } from './zones';

/**
 * What the caller must have created beforehand; nothing here is optional.
 */
interface Parts {
  readonly world: World;
  readonly prices: Prices;
  readonly detector: Detector;
  readonly news: News;
  readonly sendMail: SendMail;
}

/** Routes for the market, and for all that watches it: zones, signals, alerts, notices and charts. */
export const watchingRoutes = ({ world, prices, detector, news, sendMail }: Parts): Routes => ({
  ...marketRoutes(prices, world),
  ...newsRoutes(prices, news),
  ...zoneRoutes({ world, prices, detector, broadcast: createBroadcast(prices, detector), sendMail }),
  ...signalRoutes(world),
  ...alertRoutes(world, prices, news),
  ...notificationRoutes(world, sendMail),
  ...chartRoutes(world),
});
