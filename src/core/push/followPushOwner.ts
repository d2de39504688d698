import { whenUserIsKnown } from '#base/onUserChange';
import { safeGetItem, safeRemoveItem } from '#base/safeStorage';
import { browserSubscription, OWNER_KEY, pausedKey } from './pushOwner';

async function resumePush(user: string): Promise<void> {
  if (safeGetItem(pausedKey(user)) === null) return;
  // Without it the browser would ask, though nobody has pressed anything.
  if (Notification.permission === 'granted') {
    const { subscribeWebPush } = await import('./webPush');
    await subscribeWebPush();
  }
  safeRemoveItem(pausedKey(user));
}

/**
 * Called once, at start: whoever signs in gets no pushes of the user before, and their own again that ended when they
 * signed out. What fails now, the next start tries again.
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
