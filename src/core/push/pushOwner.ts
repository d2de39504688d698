import { answerWithin } from '#base/answerWithin';
import { safeGetItem, safeSetItem } from '#base/safeStorage';
import { unsubscribePush } from '#core/api/notifications';
import { authStore } from '#core/session/authStore';

/** Storage key of the user whose push messages come to this browser. The browser itself does not know the user. */
export const OWNER_KEY = 'cv.push.owner';
const PAUSE_LIMIT_MS = 3000;

/** Storage key which notes that a user had push messages here when their session ended. */
export const pausedKey = (user: string) => `cv.push.paused:${user}`;

export const isPushOurs = (): boolean => safeGetItem(OWNER_KEY) === authStore.getState().user?.id;

export function rememberPushOwner(): void {
  const { user } = authStore.getState();
  if (user) safeSetItem(OWNER_KEY, user.id);
}

/** The browser's subscription, whichever user it belongs to. */
export async function browserSubscription(): Promise<PushSubscription | null> {
  if (!('serviceWorker' in navigator)) return null;
  const registration = await navigator.serviceWorker.getRegistration('/');
  return (await registration?.pushManager?.getSubscription()) ?? null;
}

async function endPush(user: string, token: string | null): Promise<void> {
  const subscription = await browserSubscription();
  if (!subscription) return;
  safeSetItem(pausedKey(user), 'yes');
  await subscription.unsubscribe();
  await unsubscribePush(token, subscription.endpoint);
}

/** Ends push messages for a user who signs out by hand, until they return. Their token must still be valid. */
export async function pausePush(): Promise<void> {
  const { user, accessToken } = authStore.getState();
  if (user && isPushOurs()) await answerWithin(PAUSE_LIMIT_MS, endPush(user.id, accessToken));
}
