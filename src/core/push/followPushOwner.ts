import { whenUserIsKnown } from '#base/onUserChange';
import { safeGetItem, safeRemoveItem } from '#base/safeStorage';
import { browserSubscription, OWNER_KEY, pausedKey } from './pushOwner';

async function resumePush(user: string): Promise<void> {
  if (safeGetItem(pausedKey(user)) === null) return;
  // Without this permission the browser would ask for it, though the user has pressed nothing.
  if (Notification.permission === 'granted') {
    const { subscribeWebPush } = await import('./webPush');
    await subscribeWebPush();
  }
  safeRemoveItem(pausedKey(user));
}

/**
 * To be called once at start. After a sign-in, ends push messages for the previous user, and resumes those that the
 * user had until they signed out. After a failure, the next start tries again.
 */
export function followPushOwner(): void {
  whenUserIsKnown(async (id) => {
    try {
      const owner = safeGetItem(OWNER_KEY);
      if (owner !== null && owner !== id) {
        await (await browserSubscription())?.unsubscribe();
        safeRemoveItem(OWNER_KEY);
      }
      await resumePush(id);
    } catch (error) {
      console.warn('[push] the notifications could not be handed over:', error);
    }
  });
}
