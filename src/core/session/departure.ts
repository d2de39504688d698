import { safeGetItem, safeRemoveItem, safeSetItem } from '#base/safeStorage';
import { isNativeApp } from '#core/phone/nativeBridge';

/**
 * Signing in with Google or Telegram leaves this tab, and comes back with a token in the address. Anybody can send a
 * link with a token: a user who followed it would trade, and save their exchange key, in a stranger's account. So a
 * random mark is sent along at the end of `next`, which the service returns, and a token counts only with that mark.
 */
const LEFT_KEY = 'cv.auth.left';
const MARK = /[?&]left=(\d+)$/;

/** Storage key for the token of a sign-in that still lacks its second factor. */
const PARTIAL_KEY = 'cv.auth.partial';

function takeMark(): string | null {
  const mark = safeGetItem(LEFT_KEY, 'session');
  safeRemoveItem(LEFT_KEY, 'session');
  return mark;
}

/**
 * The mark that this page expects. In a browser, the next page in this tab ends the departure. The phone application
 * shows Google's page elsewhere.
 */
let expected = isNativeApp() ? null : takeMark();
globalThis.addEventListener?.('pageshow', ({ persisted }) => {
  if (persisted && !isNativeApp()) takeMark();
});

/** Notes that the user leaves to sign in. Returns the `next` to send along. */
export function noteDeparture(next: string): string {
  const mark = crypto.getRandomValues(new Uint32Array(4)).join('');
  safeSetItem(LEFT_KEY, mark, 'session');
  return `${next}${next.includes('?') ? '&' : '?'}left=${mark}`;
}

export const withoutMark = (next: string): string => next.replace(MARK, '');

/** Whether the user comes back from a sign-in that began in this tab. True once for each departure. */
export function takeReturn(next: string | null): boolean {
  const mark = isNativeApp() ? takeMark() : expected;
  expected = null;
  return mark !== null && MARK.exec(next ?? '')?.[1] === mark;
}

export const keepPartial = (token: string) => safeSetItem(PARTIAL_KEY, token, 'session');
export const keptPartial = () => safeGetItem(PARTIAL_KEY, 'session');

/** To be called when a sign-in has ended, whatever its outcome. */
export function forgetDeparture(): void {
  safeRemoveItem(LEFT_KEY, 'session');
  safeRemoveItem(PARTIAL_KEY, 'session');
}
