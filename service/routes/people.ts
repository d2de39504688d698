/*
 * Joins the route tables of the user-related modules into one object by spreading them in turn.
 * Keys such as 'GET /profile' are plain property names, so if two modules declared the same method
 * and path, the later spread would silently win. Nearly all tables come from builders that get the
 * shared access object, and a few also get the world, the prices, the event sender or the origin.
 * The announcements table is a ready object and is spread without a call.
 */
import type { Routes } from '#service/http';
import type { Access } from '#service/people/createAccess';
import type { Prices } from '#service/prices/createPrices';
import type { Sockets } from '#service/sockets';
import type { World } from '#service/world/createWorld';
import { accountDeletionRoutes } from './accountDeletion';
import { announcementRoutes } from './announcements';
import { authRoutes } from './auth';
import { exchangeHealthRoutes } from './exchangeHealth';
import { exchangeKeyRoutes } from './exchangeKeys';
import { onboardingRoutes } from './onboarding';
import { passwordRoutes } from './passwords';
import { profileRoutes } from './profile';
import { promoRoutes } from './promo';
import { referralRoutes } from './referral';
import { riskRoutes } from './risk';
import { telegramRoutes } from './telegram';
import { twofaRoutes } from './twofa';
import { watchlistRoutes } from './watchlist';
import { webhookRoutes } from './webhooks';

interface Parts {
  readonly access: Access;
  readonly world: World;
  readonly prices: Prices;
  /**
   * Just the sending function is handed on, which the risk and watchlist routes use, so neither
   * depends on the rest of the sockets.
   */
  readonly tell: Sockets['tell'];
  /** The service's own origin. */
  readonly origin: string;
}

/** Routes for the users themselves: sign-in, profile, settings, exchange keys and referrals. */
export const peopleRoutes = ({ access, world, prices, tell, origin }: Parts): Routes => ({
  ...authRoutes(access),
  ...passwordRoutes(access),
  ...twofaRoutes(access),
  ...telegramRoutes(access),
  ...profileRoutes(access),
  ...exchangeKeyRoutes(access, world),
  ...exchangeHealthRoutes(access),
  ...riskRoutes(access, tell),
  ...watchlistRoutes(access, prices, tell),
  ...onboardingRoutes(access),
  ...accountDeletionRoutes(access, world),
  ...announcementRoutes,
  ...promoRoutes(access),
  ...referralRoutes(access),
  ...webhookRoutes(access, origin),
});
