import { goTo } from '#base/address';
import { withTimeLimit } from '#base/withTimeLimit';
import { logoutSession } from '#core/api/auth';
import { forgetPersistedCache } from '#core/query/persistedCache';
import { forgetAnswers } from '#core/query/queryClient';
import { toast } from '#core/stores/toastStore';
import { authStore } from './authStore';
import { clearSsoCookie } from './ssoCookie';

const LOGOUT_TIMEOUT_MS = 6000;

/**
 * Signs the user out at once. The service is told beside that: whether it answers, refuses or stays silent changes
 * nothing for the user. The promise ends when it has been told.
 */
export async function signOutAction(): Promise<void> {
  const { accessToken, clear } = authStore.getState();
  const cookieCleared = clearSsoCookie();
  clear();
  forgetAnswers();
  forgetPersistedCache();
  toast.clear();
  goTo({ path: '/login' }, 'replace');

  if (accessToken) {
    await withTimeLimit(LOGOUT_TIMEOUT_MS, (signal) => logoutSession(accessToken, { signal })).catch(() => {
      // The token ends by itself soon.
    });
  }
  await cookieCleared;
}
