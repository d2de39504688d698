/*
 * Decides from a fixed table whether an operation, named by method and path template, is open. The
 * table's type demands exactly the keys derived from the operation records, and the lookup uses
 * the same table at run time.
 */
import type { OperationKey, PartOf } from '#records/operations';

/**
 * Each key maps to itself or to never, and indexing by all keys joins the results into a union,
 * from which never vanishes.
 */
type OpenOperation = { [Key in OperationKey]: [PartOf<Key, 'bearer'>] extends [never] ? never : Key }[OperationKey];

/** Operations that need no token. The compiler compares this list with the table of operations. */
const open: { readonly [Key in OpenOperation]: true } = {
  'POST /auth/jwt/login': true,
  'POST /auth/cookie/refresh': true,
  'POST /auth/cookie/clear': true,
  'POST /auth/register': true,
  'POST /auth/verify-email': true,
  'POST /auth/password/reset/request': true,
  'POST /auth/password/reset/confirm': true,
  'POST /auth/login/oauth/app/exchange': true,
  'POST /auth/telegram/register': true,
  'POST /auth/oidc/telegram/2fa-complete': true,
  'GET /markets/exchanges': true,
  'GET /markets/pairs': true,
  'GET /markets/pair/{symbol}': true,
  'GET /markets/all-tickers': true,
  'GET /markets/candles': true,
  'GET /markets/candles/download': true,
  'GET /markets/curated-pairs/top-movers': true,
  'GET /markets/curated-pairs/top-volume': true,
  'GET /markets/sentiment': true,
  'GET /markets/heatmap': true,
  'GET /news/active-window': true,
  'GET /news/upcoming': true,
  'GET /news/calendar': true,
  'GET /news/articles': true,
  'GET /system/info': true,
  'GET /system/heartbeat-status': true,
};

/**
 * Checking own properties keeps inherited names such as 'toString' from counting as operations.
 */
export const isOpenOperation = (key: string): boolean => Object.hasOwn(open, key);
