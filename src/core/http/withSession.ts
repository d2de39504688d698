import { isRecent } from '#base/isRecent';
import { readJwtSubject } from '#base/jwt';
import { STEP_LIMIT_MS } from '#base/timeLimits';
import { authStore } from '#core/session/authStore';
import { isRefused } from './apiError';
import { forceLogout } from './forceLogout';
import { refreshTokenFromCookie } from './refreshTokenFromCookie';

const heldToken = () => authStore.getState().accessToken;

/** A late refusal of an older token says nothing about the session that has replaced it. */
function endSessionOf(refused: string): void {
  if (heldToken() === refused) forceLogout();
}

function belongToOneUser(a: string, b: string): boolean {
  const subject = readJwtSubject(a);
  return subject !== null && subject === readJwtSubject(b);
}

/**
 * The token to repeat a refused call with, or none when the refusal stands. It is never another user's: what somebody
 * asked for before they signed out, an order say, must not happen on the account of whoever signed in after them.
 */
async function tokenInsteadOf(refused: string): Promise<string | null> {
  if (heldToken() === refused && (await refreshTokenFromCookie()) === 'dead') endSessionOf(refused);
  const held = heldToken();
  return held !== null && held !== refused && belongToOneUser(refused, held) ? held : null;
}

async function sendAgain<Answer>(token: string, send: (token: string) => Promise<Answer>): Promise<Answer> {
  const askedAt = Date.now();
  try {
    return await send(token);
  } catch (error) {
    // The token may have ended while the device slept.
    if (isRefused(error) && isRecent(askedAt, STEP_LIMIT_MS)) endSessionOf(token);
    throw error;
  }
}

/** Sends a request; when the service refuses its token, renews the session and sends it once more. */
export async function withSession<Answer>(
  token: string | null,
  send: (token: string | null) => Promise<Answer>,
): Promise<Answer> {
  const before = heldToken();
  const askedAt = Date.now();
  try {
    return await send(token);
  } catch (error) {
    if (!isRefused(error)) throw error;
    if (token === null && heldToken() === before) forceLogout();
    const next = token === null ? null : await tokenInsteadOf(token);
    if (next === null || !isRecent(askedAt, STEP_LIMIT_MS)) throw error;
    return sendAgain(next, send);
  }
}
