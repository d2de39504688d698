import { goTo } from '#base/address';
import { openChannel } from '#base/openChannel';
import { withTimeLimit } from '#base/withTimeLimit';
import { logoutSession } from '#core/api/auth';
import { pausePush } from '#core/push/pushOwner';
import { forgetAnswers } from '#core/query/queryClient';
import { toast } from '#core/stores/toastStore';
import { authStore } from './authStore';
import { noteSignOut } from './signOuts';
import { clearSsoCookie } from './ssoCookie';

const LOGOUT_TIMEOUT_MS = 6000;

/** Hears who has signed out by hand. */
const tabs = openChannel('sign-out');

/** Ends this tab's session. The promise ends when the service has been told, after what still needs the token. */
async function leave(before?: Promise<void>): Promise<void> {
  const { accessToken, clear } = authStore.getState();
  clear();
  forgetAnswers();
  toast.clear();
  goTo({ path: '/login' }, 'replace');

  await before;
  if (accessToken) {
    await withTimeLimit(LOGOUT_TIMEOUT_MS, (signal) => logoutSession(accessToken, { signal })).catch(() => {
      // The token ends by itself soon.
    });
  }
}

/**
 * Signs the user out at once, in all their tabs. The service is told beside that: whether it answers, refuses or stays
 * silent changes nothing for the user. The promise ends when it has been told.
 */
export async function signOutAction(): Promise<void> {
  const { user } = authStore.getState();
  const cookieCleared = clearSsoCookie();
  if (user) noteSignOut(user.id);
  tabs.tell(user?.id);
  await leave(pausePush());
  await cookieCleared;
}

/** Called once, at start: whoever signs out in one tab has left the others too. Another user's tabs stay. */
export function followSignOut(): void {
  tabs.hear((user) => {
    if (user && user === authStore.getState().user?.id) leave();
  });
}
