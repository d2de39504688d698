import { isRecent } from '#base/isRecent';
import { safeGetItem, safeRemoveItem, safeSetItem } from '#base/safeStorage';

/**
 * Whoever leaves this tab to sign in at Google or Telegram comes back with a token in the address. A link can bring one
 * too: whoever followed it would trade, and save their exchange key, in a stranger's account. So a token counts only in
 * a tab that somebody has left.
 */
const KEY = 'cv.auth.left';
const COME_BACK_WITHIN_MS = 60 * 60 * 1000;

export const noteDeparture = () => safeSetItem(KEY, String(Date.now()), 'session');

export const forgetDeparture = () => safeRemoveItem(KEY, 'session');

/** Whether somebody is expected back; only once for each time they left. */
export function takeDeparture(): boolean {
  const leftAt = Number(safeGetItem(KEY, 'session') ?? Number.NaN);
  forgetDeparture();
  return isRecent(leftAt, COME_BACK_WITHIN_MS);
}
