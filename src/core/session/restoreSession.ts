import { singleFlight } from '#base/singleFlight';
import { withTimeLimit } from '#base/withTimeLimit';
import { getCurrentUser } from '#core/api/auth';
import { isRefused } from '#core/http/apiError';
import { authStore } from './authStore';
import { forgetDeparture } from './departure';
import { isDirtyLogoutActive } from './dirtyLogout';
import { wasForcedOut } from './forcedSignOut';
import { forgetTrades } from './forgetTrades';
import { endCookieAgain } from './ssoCookie';
import { tokenFromCookie } from './tokenFromCookie';

const USER_TIMEOUT_MS = 6000;

/** "gagal": failed, may be tried again. "ditolak": refused, must not be tried again. */
export type RestoreResult = 'ok' | 'gagal' | 'ditolak';

/**
 * Signs the user in silently, with the cookie of an earlier sign-in. Calls during a running restore share its outcome.
 */
export const restoreSession = singleFlight(async (): Promise<RestoreResult> => {
  if (isDirtyLogoutActive()) {
    endCookieAgain();
    return 'ditolak';
  }
  if (wasForcedOut()) return 'ditolak';
  const before = authStore.getState();
  const answer = await tokenFromCookie();
  if (answer === 'refused') {
    // The session was ended from elsewhere, perhaps while this browser was closed.
    forgetTrades();
    return 'ditolak';
  }
  if (typeof answer === 'string') return 'gagal';
  try {
    const user = await withTimeLimit(USER_TIMEOUT_MS, (signal) => getCurrentUser(answer.token, { signal }));
    // A sign-in or sign-out meanwhile, here or in another tab, was the user's wish.
    if (authStore.getState() !== before || isDirtyLogoutActive()) return 'gagal';
    before.setSession(answer.token, user);
    forgetDeparture();
    return 'ok';
  } catch (error) {
    return isRefused(error) ? 'ditolak' : 'gagal';
  }
});
