import { readJwtExpiry, tokenValidFor } from '#base/jwt';
import { onAddressChange } from '#base/pageHistory';
import { singleFlight } from '#base/singleFlight';
import { withTimeLimit } from '#base/withTimeLimit';
import { refreshAccessToken } from '#core/api/auth';
import { isRefused } from '#core/http/apiError';
import { forceLogout } from '#core/http/forceLogout';
import { serviceNow } from '#core/http/serviceClock';
import { authStore } from './authStore';
import { hasEndedOnItsWay, isBeyondThisClock } from './looksExpired';
import { renewingItself } from './ownRenewal';
import { tokenFromCookie } from './tokenFromCookie';

const REFRESH_LEAD_MS = 60_000;
const REFRESH_MIN_DELAY_MS = 10_000;
const REFRESH_RETRY_MS = 10_000;
/** A network without answers must not delay the next try until the token has expired. */
const REQUEST_TIMEOUT_MS = 15_000;
/** Timers stand still while the device sleeps, so the clock is checked this often. */
const LOOK_AGAIN_MS = 30_000;

let timer: ReturnType<typeof setTimeout> | undefined;

/**
 * Whether the token stays valid for this many seconds. Uses the service's clock: with a slow clock of the device, a
 * token would be renewed only after it has ended.
 */
const isValidFor = (token: string | null, seconds: number) =>
  isBeyondThisClock(token) || tokenValidFor(token, seconds, serviceNow());

function scheduleTokenRefresh(token: string | null): void {
  clearTimeout(timer);
  const expiry = token && !isBeyondThisClock(token) && readJwtExpiry(token);
  if (!expiry) return;
  const delay = Math.max(REFRESH_MIN_DELAY_MS, expiry * 1000 - serviceNow() - REFRESH_LEAD_MS);
  const lookAgain = () =>
    isValidFor(token, REFRESH_LEAD_MS / 1000) ? scheduleTokenRefresh(token) : renewAccessToken();
  timer = setTimeout(lookAgain, Math.min(delay, LOOK_AGAIN_MS));
}

function scheduleRefreshRetry(): void {
  clearTimeout(timer);
  timer = setTimeout(renewAccessToken, REFRESH_RETRY_MS);
}

/** Requests a new token with the old one, or with the cookie if that fails. */
async function requestToken(old: string): Promise<{ readonly token: string } | 'later' | 'dead'> {
  // A failed request must not end a session whose token is still valid: the tab may have no cookie.
  let mayLive = isValidFor(old, 0);
  const askedAt = Date.now();
  try {
    const answer = await withTimeLimit(REQUEST_TIMEOUT_MS, (signal) => refreshAccessToken(old, { signal }));
    const token = answer.access_token;
    if (token && !hasEndedOnItsWay(token, askedAt)) return { token };
  } catch (error) {
    if (isRefused(error)) mayLive = false;
  }
  const answer = await tokenFromCookie();
  if (typeof answer === 'object') return answer;
  return answer === 'failed' || mayLive ? 'later' : 'dead';
}

/** Resolves with the token to use now, or null. Never fails, and never overwrites a newer session. */
export const renewAccessToken = singleFlight(() => renewingItself(renew()));

async function renew(): Promise<string | null> {
  const { accessToken: old, user, setSession } = authStore.getState();
  if (!old || !user) return null;
  const renewed = await requestToken(old);
  const held = authStore.getState().accessToken;
  if (held !== old) return held;
  if (renewed === 'later') scheduleRefreshRetry();
  else if (renewed === 'dead') forceLogout();
  else setSession(renewed.token, user);
  return typeof renewed === 'object' ? renewed.token : null;
}

/** For callers that can't renew the token later, like a socket with the token in its address. */
export async function ensureFreshToken(): Promise<string | null> {
  const { accessToken } = authStore.getState();
  return isValidFor(accessToken, 30) ? accessToken : renewAccessToken();
}

/** Renews a token that ends soon, since the timer is late after a sleep. */
function lookAtClock(): void {
  const { accessToken } = authStore.getState();
  if (accessToken && document.visibilityState === 'visible' && !isValidFor(accessToken, REFRESH_LEAD_MS / 1000)) {
    renewAccessToken();
  }
}

let started = false;

/** To be called at start. Renews every token of the session shortly before it ends. */
export function startTokenRefresher(): void {
  if (started) return;
  started = true;
  scheduleTokenRefresh(authStore.getState().accessToken);
  authStore.subscribe(({ accessToken }, before) => {
    if (accessToken !== before.accessToken) scheduleTokenRefresh(accessToken);
  });
  window.addEventListener('online', lookAtClock);
  document.addEventListener('visibilitychange', lookAtClock);
  onAddressChange(lookAtClock);
}
