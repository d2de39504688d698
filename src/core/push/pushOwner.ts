import { whenUserIsKnown } from '#base/onUserChange';
import { safeGetItem, safeRemoveItem, safeSetItem } from '#base/safeStorage';
import { authStore } from '#core/session/authStore';

/** Whose pushes come to this browser. The browser itself knows only that some do. */
const OWNER_KEY = 'cv.push.owner';

export const isPushOurs = (): boolean => safeGetItem(OWNER_KEY) === authStore.getState().user?.id;

export function rememberPushOwner(): void {
  const { user } = authStore.getState();
  if (user) safeSetItem(OWNER_KEY, user.id);
}

/**
 * Called once, at start: whoever signs in gets no pushes of the user before. If the browser can't end them now, the next
 * start tries again.
 */
export function endPushOfOthers(): void {
  whenUserIsKnown(async (id) => {
    const owner = safeGetItem(OWNER_KEY);
    if (owner === null || owner === id || !('serviceWorker' in navigator)) return;
    try {
      const registration = await navigator.serviceWorker.getRegistration('/');
      await (await registration?.pushManager.getSubscription())?.unsubscribe();
      safeRemoveItem(OWNER_KEY);
    } catch (error) {
      console.warn('[push] the notifications of the user before could not be ended:', error);
    }
  });
}
