import { whenUserIsKnown } from '#base/onUserChange';
import { safeGetItem, safeRemoveItem, safeSetItem } from '#base/safeStorage';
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
 * user had until their session ended. After a failure, the next start tries again.
 */
export function followPushOwner(): void {
  whenUserIsKnown(async (id) => {
    try {
      const owner = safeGetItem(OWNER_KEY);
      if (owner !== null && owner !== id) {
        const subscription = await browserSubscription();
        if (subscription) safeSetItem(pausedKey(owner), 'yes');
        await subscription?.unsubscribe();
        safeRemoveItem(OWNER_KEY);
      }
      await resumePush(id);
    } catch (error) {
      console.warn('[push] the notifications could not be handed over:', error);
    }
  });
}
