import { parseJson } from '#base/jsonText';
import { onUserChange } from '#base/onUserChange';
import { safeGetItem, safeRemoveItem, safeSetItem } from '#base/safeStorage';

/** Storage key of the cards that were dismissed before the service stored this. */
const LEGACY_PROMO_DISMISSED_KEY = 'cv_promo_dismissed';
const PROMO_DISMISSED_MIGRATED_KEY = 'cv_promo_dismissed_migrated';
/** Storage key of the cards that this tab has reported as seen. */
const PROMO_SEEN_KEY = 'cv_promo_seen';
const MOST_SEEN = 50;

onUserChange('seen promo cards', () => safeRemoveItem(PROMO_SEEN_KEY, 'session'));

function readIds(text: string | null): readonly string[] {
  const ids = parseJson(text);
  return Array.isArray(ids) ? ids.filter((id) => typeof id === 'string') : [];
}

/** Dismissed cards that the service does not know yet. */
export const loadLegacyDismissedPromos = (): readonly string[] =>
  safeGetItem(PROMO_DISMISSED_MIGRATED_KEY) === null ? readIds(safeGetItem(LEGACY_PROMO_DISMISSED_KEY)) : [];

/** To be called once the service knows all of them. */
export function markPromosMigrated(): void {
  safeSetItem(PROMO_DISMISSED_MIGRATED_KEY, '1');
  safeRemoveItem(LEGACY_PROMO_DISMISSED_KEY);
}

/** Notes that a card was shown. Returns whether it was the first time. */
export function notePromoSeen(cardId: string): boolean {
  const seen = readIds(safeGetItem(PROMO_SEEN_KEY, 'session'));
  if (seen.includes(cardId)) return false;
  safeSetItem(PROMO_SEEN_KEY, JSON.stringify([...seen, cardId].slice(-MOST_SEEN)), 'session');
  return true;
}
