import { safeGetItem, safeRemoveItem, safeSetItem } from '#base/safeStorage';
import { PRODUCT_DOMAIN } from '#base/settings';
import type { UnixMs } from '#records/units';

/**
 * Marks a sign-out after which the cookie for silent sign-ins may still be alive. While the mark lasts, no session is
 * restored from that cookie. On the product's own domain the mark is a cookie itself, so that its other applications
 * see it.
 */
/** No browser keeps a cookie longer. */
const DIRTY_LOGOUT_TTL_MS = 400 * 24 * 60 * 60 * 1000;
const COOKIE = 'cv_keluar_kotor';
const KEY = 'cv.keluar.gagalbersih';

/** The mark if storage is blocked or full: at least this page must not sign the user in again. */
let unstored: string | null = null;

export function isProductDomain(): boolean {
  const host = globalThis.location?.hostname ?? '';
  return PRODUCT_DOMAIN !== '' && (host === PRODUCT_DOMAIN || host.endsWith(`.${PRODUCT_DOMAIN}`));
}

function writeCookie(value: string, maxAgeSeconds: number): void {
  try {
    // biome-ignore lint/suspicious/noDocumentCookie: the Cookie Store API is missing in several browsers and answers late
    document.cookie = `${COOKIE}=${value}; domain=.${PRODUCT_DOMAIN}; path=/; max-age=${maxAgeSeconds}; secure; samesite=lax`;
  } catch {
    // If cookies are blocked, so is the one for silent sign-ins.
  }
}

function readCookie(): string | undefined {
  try {
    return new RegExp(`(?:^|;\\s*)${COOKIE}=(\\d+)`).exec(document.cookie)?.[1];
  } catch {
    return undefined;
  }
}

export function setDirtyLogoutMarker(): void {
  const now = String(Date.now());
  if (isProductDomain()) writeCookie(now, DIRTY_LOGOUT_TTL_MS / 1000);
  safeSetItem(KEY, now);
  unstored = safeGetItem(KEY) === now ? null : now;
}

const readMark = () => (isProductDomain() ? readCookie() : (safeGetItem(KEY) ?? unstored));

export function isDirtyLogoutActive(): boolean {
  const since = readMark();
  const active = Date.now() - Number.parseInt(since ?? '', 10) < DIRTY_LOGOUT_TTL_MS;
  if (since && !active) safeRemoveItem(KEY);
  return active;
}

/** Removes the mark once the cookie has changed as requested at `wishedAt`. A later sign-out still needs the mark. */
export function clearDirtyLogoutMarker(wishedAt: UnixMs): void {
  const since = Number.parseInt(readMark() ?? '', 10);
  // A mark from the future was set before the clock was corrected.
  if (since > wishedAt && since <= Date.now()) return;
  if (isProductDomain()) writeCookie('', 0);
  safeRemoveItem(KEY);
  unstored = null;
}
