import { isRecent } from '#base/isRecent';
import { isTokenExpired, tokenValidFor } from '#base/jwt';
import { serviceNow } from '#core/http/serviceClock';
import type { UnixMs } from '#records/units';
import { authStore } from './authStore';

const LONGEST_WAY_MS = 30_000;

/**
 * A token that looks expired in the moment the service hands it out says that this device's clock is wrong; so does a
 * renewed one that seems to end within a minute. The service alone judges it then: asking for another would only bring
 * the same, for ever.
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

/** A page that was frozen before the answer arrived may find in it a token that has ended since. */
export const hasEndedOnItsWay = (token: string, askedAt: UnixMs) =>
  !isRecent(askedAt, LONGEST_WAY_MS) && isTokenExpired(token, serviceNow());

export const isBeyondThisClock = (token: string | null) => token === beyondThisClock;

export const looksExpired = (token: string | null) => !isBeyondThisClock(token) && isTokenExpired(token, serviceNow());
