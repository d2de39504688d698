import { safeGetItem, safeKeys, safeRemoveItem, safeSetItem } from '#base/safeStorage';

/** Begins the storage keys of what this tab keeps only until somebody has signed in. */
export const UNTIL_SIGN_IN = 'cv.until-sign-in.';

/**
 * Signing in with Google or Telegram leaves this tab, and comes back with a token in the address. Anybody can send a
 * link with a token: a user who followed it would trade, and save their exchange key, in a stranger's account. So a
 * random mark is sent along at the end of `next`, which the service returns, and a token counts only with that mark.
 */
const LEFT_KEY = `${UNTIL_SIGN_IN}left`;
const MARK = /[?&]left=(\d+)$/;

/** Storage key for the token of a sign-in that still lacks its second factor. */
const PARTIAL_KEY = `${UNTIL_SIGN_IN}partial`;

/** Notes that the user leaves to sign in. Returns the `next` to send along. */
export function noteDeparture(next: string): string {
  const mark = crypto.getRandomValues(new Uint32Array(4)).join('');
  safeSetItem(LEFT_KEY, mark, 'session');
  return `${next}${next.includes('?') ? '&' : '?'}left=${mark}`;
}

export const withoutMark = (next: string): string => next.replace(MARK, '');

/** Whether the user comes back from a sign-in that began in this tab. True once for each departure. */
export function takeReturn(next: string | null): boolean {
  const mark = safeGetItem(LEFT_KEY, 'session');
  safeRemoveItem(LEFT_KEY, 'session');
  return mark !== null && MARK.exec(next ?? '')?.[1] === mark;
}

export const keepPartial = (token: string) => safeSetItem(PARTIAL_KEY, token, 'session');
export const keptPartial = () => safeGetItem(PARTIAL_KEY, 'session');

/** To be called when a sign-in has ended, whatever its outcome, and when a session was ended from elsewhere. */
export function forgetDeparture(): void {
  for (const key of safeKeys('session')) if (key.startsWith(UNTIL_SIGN_IN)) safeRemoveItem(key, 'session');
}
