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
/** A network that has gone silent must not hold up the next try until the token is dead. */
const REQUEST_TIMEOUT_MS = 15_000;
/** A timer stands still while the device sleeps, so the clock is asked again and again. */
const LOOK_AGAIN_MS = 30_000;

let timer: ReturnType<typeof setTimeout> | undefined;

/** By the service's clock: one that is behind it would have a token renewed when it has ended already. */
const lives = (token: string | null, seconds: number) =>
  isBeyondThisClock(token) || tokenValidFor(token, seconds, serviceNow());

function scheduleTokenRefresh(token: string | null): void {
  clearTimeout(timer);
  const expiry = token && !isBeyondThisClock(token) && readJwtExpiry(token);
  if (!expiry) return;
  const delay = Math.max(REFRESH_MIN_DELAY_MS, expiry * 1000 - serviceNow() - REFRESH_LEAD_MS);
  const lookAgain = () => (lives(token, REFRESH_LEAD_MS / 1000) ? scheduleTokenRefresh(token) : renewAccessToken());
  timer = setTimeout(lookAgain, Math.min(delay, LOOK_AGAIN_MS));
}

function scheduleRefreshRetry(): void {
  clearTimeout(timer);
  timer = setTimeout(renewAccessToken, REFRESH_RETRY_MS);
}

/** The token renews itself; where that fails, the cookie may. */
async function requestToken(old: string): Promise<{ readonly token: string } | 'later' | 'dead'> {
  // A failed request is no reason to sign anybody out whose token still lives: their tab may be without a cookie.
  let mayLive = lives(old, 0);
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

/** Answers the token to use now, or none. Never fails, and never overwrites a newer session. */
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

/** For whoever hands the token to something that cannot renew it later, like a socket's address. */
export async function ensureFreshToken(minSeconds = 30): Promise<string | null> {
  const { accessToken } = authStore.getState();
  return lives(accessToken, minSeconds) ? accessToken : renewAccessToken();
}

/** After a sleep the timer would take its time. */
function lookAtClock(): void {
  const { accessToken } = authStore.getState();
  if (accessToken && document.visibilityState === 'visible' && !lives(accessToken, REFRESH_LEAD_MS / 1000)) {
    renewAccessToken();
  }
}

let started = false;

/** From here on, whatever token the session holds is renewed shortly before it ends. */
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
