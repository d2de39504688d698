import { safeGetItem, safeRemoveItem, safeSetItem } from '#base/safeStorage';
import { authStore } from './authStore';

/**
 * After a forced sign-out neither the page that it happened on nor the next one signs anybody in silently. An address
 * that refuses every token would else have the user signed in and thrown out for ever.
 */
const KEY = 'cv.auth.ended';

let isRecent = safeGetItem(KEY, 'session') !== null;
// Whoever opens the page after that one wants to come in.
safeRemoveItem(KEY, 'session');

export const wasForcedOut = () => isRecent;

export function endSession(): void {
  isRecent = true;
  safeSetItem(KEY, 'yes', 'session');
  authStore.getState().end();
}

authStore.subscribe(({ accessToken }) => {
  if (!isRecent || accessToken === null) return;
  isRecent = false;
  safeRemoveItem(KEY, 'session');
});
