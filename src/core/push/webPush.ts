import { registerWorker } from '#base/registerWorker';
import { getVapidKey, subscribePush, unsubscribePush } from '#core/api/notifications';
import { authStore } from '#core/session/authStore';
import { rememberUser } from '#core/session/rememberUser';
import { browserSubscription, isPushOurs, rememberPushOwner } from './pushOwner';

export const isWebPushSupported = (): boolean =>
  'serviceWorker' in navigator && 'PushManager' in window && 'Notification' in window;

export const webPushPermission = (): NotificationPermission | 'unsupported' =>
  isWebPushSupported() ? Notification.permission : 'unsupported';

const token = () => authStore.getState().accessToken;

/** The subscription with which this browser gets the signed-in user's push messages, or null if it gets none. */
export async function currentPushSubscription(): Promise<PushSubscription | null> {
  if (!isWebPushSupported() || !isPushOurs()) return null;
  try {
    return await browserSubscription();
  } catch {
    return null;
  }
}

export function base64UrlToBytes(text: string): Uint8Array<ArrayBuffer> {
  const padded = text.padEnd(Math.ceil(text.length / 4) * 4, '=');
  const binary = atob(padded.replace(/-/g, '+').replace(/_/g, '/'));
  return Uint8Array.from(binary, (character) => character.charCodeAt(0));
}

async function subscribeBrowser(publicKey: string): Promise<PushSubscription> {
  await registerWorker();
  // Only a worker that has started accepts subscriptions.
  const { pushManager } = await navigator.serviceWorker.ready;
  const existing = await pushManager.getSubscription();
  if (existing && isPushOurs()) return existing;
  // Otherwise the previous user's messages would still come here.
  await existing?.unsubscribe();
  return pushManager.subscribe({ userVisibleOnly: true, applicationServerKey: base64UrlToBytes(publicKey) });
}

/** Turns on push messages in this browser. Fails with the reason as its message, or with the service's refusal. */
export async function subscribeWebPush(): Promise<true> {
  if (!isWebPushSupported()) throw new Error('UNSUPPORTED');
  const isStillThere = rememberUser();
  // Comes first: after any other wait, the browser no longer takes the question for the user's own wish.
  if ((await Notification.requestPermission()) !== 'granted') throw new Error('PERMISSION_DENIED');
  const { publicKey, enabled } = await getVapidKey(token());
  if (!enabled || !publicKey) throw new Error('PUSH_DISABLED');

  const subscription = await subscribeBrowser(publicKey);
  const { endpoint, keys: { p256dh, auth } = {} } = subscription.toJSON();
  if (!endpoint || !p256dh || !auth) throw new Error('BAD_SUBSCRIPTION');
  if (!isStillThere()) {
    await subscription.unsubscribe();
    throw new Error('SIGNED_OUT');
  }
  await subscribePush(token(), { endpoint, keys: { p256dh, auth }, ua: navigator.userAgent.slice(0, 256) });
  rememberPushOwner();
  return true;
}

/** Resolves with whether the service knows that it should no longer push here. */
export async function unsubscribeWebPush(): Promise<boolean> {
  if (!isWebPushSupported()) return false;
  const subscription = await currentPushSubscription();
  if (!subscription) return true;
  try {
    await subscription.unsubscribe().catch(() => {
      // The service stops sending even if this fails.
    });
    await unsubscribePush(token(), subscription.endpoint);
    return true;
  } catch {
    return false;
  }
}
