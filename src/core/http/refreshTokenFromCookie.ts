import { singleFlight } from '#base/singleFlight';
import { authStore } from '#core/session/authStore';
import { ownRenewal } from '#core/session/ownRenewal';
import { tokenFromCookie } from '#core/session/tokenFromCookie';

/**
 * Renews the session's token with its cookie. Calls during a running renewal share its outcome. Never fails: the
 * session is either renewed, by this or by another renewal, or left as it is, or dead, so that the user has to sign in
 * again.
 */
export const refreshTokenFromCookie = singleFlight(async (): Promise<'renewed' | 'failed' | 'dead'> => {
  const { accessToken: before, user, setSession } = authStore.getState();
  const answer = await tokenFromCookie();
  // The token may have ended during its own renewal. The session then continues, even if the cookie is another user's.
  if (answer === 'refused') await ownRenewal();
  if (user !== null && authStore.getState().accessToken !== before) return 'renewed';
  if (user === null || answer === 'refused') return 'dead';
  if (typeof answer === 'string') return 'failed';
  setSession(answer.token, user);
  return 'renewed';
});
