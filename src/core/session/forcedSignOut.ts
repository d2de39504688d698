import { safeGetItem, safeRemoveItem, safeSetItem } from '#base/safeStorage';
import { authStore } from './authStore';
import { forgetDeparture } from './departure';

/**
 * After a forced sign-out neither this page nor the next one signs the user in silently. Otherwise a page on which
 * every token is refused would sign the user in and out for ever.
 */
const KEY = 'cv.auth.ended';

let isRecent = safeGetItem(KEY, 'session') !== null;
// Only the next page reads it: a user who then opens another one wants to sign in.
safeRemoveItem(KEY, 'session');

export const wasForcedOut = () => isRecent;

export function endSession(): void {
  isRecent = true;
  safeSetItem(KEY, 'yes', 'session');
  authStore.getState().end();
  forgetDeparture();
}

authStore.subscribe(({ accessToken }) => {
  if (!isRecent || accessToken === null) return;
  isRecent = false;
  safeRemoveItem(KEY, 'session');
});
