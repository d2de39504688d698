import { isRecent } from '#base/isRecent';
import { isTokenExpired, tokenValidFor } from '#base/jwt';
import { serviceNow } from '#core/http/serviceClock';
import type { UnixMs } from '#records/units';
import { authStore } from './authStore';

const LONGEST_WAY_MS = 30_000;

/**
 * The token that only seems to be expired because this device's clock is wrong: it looks expired when the service
 * issues it, or was renewed and seems to end within a minute. Only the service judges it then, since every new token
 * would look the same and be renewed for ever.
 */
let beyondThisClock: string | undefined;

authStore.subscribe(({ accessToken }, before) => {
  if (!accessToken || accessToken === before.accessToken) return;
  const isRenewed = before.accessToken !== null;
  const now = serviceNow();
  if (isTokenExpired(accessToken, now) || (isRenewed && !tokenValidFor(accessToken, 60, now))) {
    beyondThisClock = accessToken;
  }
});

/** Whether a token expired before the page read it, because the page was frozen before the answer arrived. */
export const hasEndedOnItsWay = (token: string, askedAt: UnixMs) =>
  !isRecent(askedAt, LONGEST_WAY_MS) && isTokenExpired(token, serviceNow());

export const isBeyondThisClock = (token: string | null) => token === beyondThisClock;

export const looksExpired = (token: string | null) => !isBeyondThisClock(token) && isTokenExpired(token, serviceNow());
