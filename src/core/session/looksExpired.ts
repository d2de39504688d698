import { isTokenExpired, tokenValidFor } from '#base/jwt';
import { authStore } from './authStore';

/**
 * A token that looks expired in the moment the service hands it out says that this device's clock is wrong; so does a
 * renewed one that seems to end within a minute. The service alone judges it then: asking for another would only bring
 * the same, for ever.
 */
let beyondThisClock: string | undefined;

authStore.subscribe(({ accessToken }, before) => {
  if (!accessToken || accessToken === before.accessToken) return;
  const isRenewed = before.accessToken !== null;
  if (isTokenExpired(accessToken) || (isRenewed && !tokenValidFor(accessToken, 60))) beyondThisClock = accessToken;
});

export const isBeyondThisClock = (token: string | null) => token === beyondThisClock;

export const looksExpired = (token: string | null) => !isBeyondThisClock(token) && isTokenExpired(token);
