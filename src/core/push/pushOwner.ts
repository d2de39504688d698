import { answerWithin } from '#base/answerWithin';
import { safeGetItem, safeSetItem } from '#base/safeStorage';
import { unsubscribePush } from '#core/api/notifications';
import { authStore } from '#core/session/authStore';

/** Whose pushes come to this browser. The browser itself knows only that some do. */
export const OWNER_KEY = 'cv.push.owner';
const PAUSE_LIMIT_MS = 3000;

/** Says that a user had pushes here when they signed out. */
export const pausedKey = (user: string) => `cv.push.paused:${user}`;

export const isPushOurs = (): boolean => safeGetItem(OWNER_KEY) === authStore.getState().user?.id;

export function rememberPushOwner(): void {
  const { user } = authStore.getState();
  if (user) safeSetItem(OWNER_KEY, user.id);
}

/** What the browser has, whoever it belongs to. */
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

/** Ends the pushes of a user who signs out by hand, until they are back. Their token must still count. */
export async function pausePush(): Promise<void> {
  const { user, accessToken } = authStore.getState();
  if (user && isPushOurs()) await answerWithin(PAUSE_LIMIT_MS, endPush(user.id, accessToken));
}
