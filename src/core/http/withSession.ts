import { isRecent } from '#base/isRecent';
import { readJwtSubject } from '#base/jwt';
import { STEP_LIMIT_MS } from '#base/timeLimits';
import { authStore } from '#core/session/authStore';
import { isRefused } from './apiError';
import { forceLogout } from './forceLogout';
import { refreshTokenFromCookie } from './refreshTokenFromCookie';

const heldToken = () => authStore.getState().accessToken;

/** Ends the session only if it still has the refused token: a late refusal says nothing about a newer session. */
function endSessionOf(refused: string): void {
  if (heldToken() === refused) forceLogout();
}

function belongToOneUser(a: string, b: string): boolean {
  const subject = readJwtSubject(a);
  return subject !== null && subject === readJwtSubject(b);
}

/**
 * The token with which to repeat a refused call, or null if the refusal stands. It is never another user's: an order
 * that was sent before a sign-out must not be placed on the next user's account.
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
    // The token may have expired while the device slept.
    if (isRefused(error) && isRecent(askedAt, STEP_LIMIT_MS)) endSessionOf(token);
    throw error;
  }
}

/** Sends a request. If the service refuses its token, renews the session and sends the request once more. */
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
