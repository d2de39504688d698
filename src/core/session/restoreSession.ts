import { singleFlight } from '#base/singleFlight';
import { withTimeLimit } from '#base/withTimeLimit';
import { authCookieRefresh, getCurrentUser } from '#core/api/auth';
import { isApiError } from '#core/http/apiError';
import { authStore } from './authStore';
import { isDirtyLogoutActive } from './dirtyLogout';
import { requestCookieClear } from './ssoCookie';

const RESTORE_TIMEOUT_MS = 6000;

/** "gagal": failed, may be tried again. "ditolak": refused, must not be tried again. */
export type RestoreResult = 'ok' | 'gagal' | 'ditolak';

/** Signs the user in silently by the cookie of an earlier sign-in. Whoever asks meanwhile shares the outcome. */
export const restoreSession = singleFlight(async (): Promise<RestoreResult> => {
  if (isDirtyLogoutActive()) {
    await requestCookieClear().catch(() => {
      // The mark stays, and with it this refusal.
    });
    return 'ditolak';
  }
  const before = authStore.getState();
  try {
    const { access_token: token } = await withTimeLimit(RESTORE_TIMEOUT_MS, (signal) => authCookieRefresh({ signal }));
    if (!token) return 'gagal';
    const user = await withTimeLimit(RESTORE_TIMEOUT_MS, (signal) => getCurrentUser(token, { signal }));
    // Whoever signed in or out meanwhile, here or in another tab, meant it.
    if (authStore.getState() !== before || isDirtyLogoutActive()) return 'gagal';
    before.setSession(token, user);
    return 'ok';
  } catch (error) {
    return isApiError(error) && error.status === 401 ? 'ditolak' : 'gagal';
  }
});
