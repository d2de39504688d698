import { goTo } from '#base/address';
import { answerWithin } from '#base/answerWithin';
import { openChannel } from '#base/openChannel';
import { withTimeLimit } from '#base/withTimeLimit';
import { logoutSession } from '#core/api/auth';
import { saveWaiting } from '#core/forms/waiting';
import { pausePush } from '#core/push/pushOwner';
import { forgetAnswers } from '#core/query/queryClient';
import { toast } from '#core/stores/toastStore';
import { authStore } from './authStore';
import { noteSignOut } from './signOuts';
import { clearSsoCookie } from './ssoCookie';

const LOGOUT_TIMEOUT_MS = 6000;
const SAVES_LIMIT_MS = 3000;

/** Tells the other tabs who has signed out by hand. */
const tabs = openChannel('sign-out');

/**
 * Ends this tab's session. Resolves when the service has been told, which waits for `before`, since that still needs
 * the token.
 */
async function leave(before?: Promise<unknown>): Promise<void> {
  const { accessToken, clear } = authStore.getState();
  clear();
  forgetAnswers();
  toast.clear();
  goTo({ path: '/login' }, 'replace');

  await before;
  if (accessToken) {
    await withTimeLimit(LOGOUT_TIMEOUT_MS, (signal) => logoutSession(accessToken, { signal })).catch(() => {
      // The token expires soon anyway.
    });
  }
}

/**
 * Signs the user out at once, in all their tabs. Whether the service answers, refuses or stays silent changes nothing
 * for the user. Resolves when it has been told.
 */
export async function signOutAction(): Promise<void> {
  const { user } = authStore.getState();
  const cookieCleared = clearSsoCookie();
  if (user) noteSignOut(user.id);
  tabs.tell(user?.id);
  await leave(Promise.all([answerWithin(SAVES_LIMIT_MS, saveWaiting()), pausePush()]));
  await cookieCleared;
}

/**
 * To be called once at start. A sign-out in one tab ends the user's session in the others too. Tabs of other users stay
 * signed in.
 */
export function followSignOut(): void {
  tabs.hear((user) => {
    if (user && user === authStore.getState().user?.id) leave();
  });
}
