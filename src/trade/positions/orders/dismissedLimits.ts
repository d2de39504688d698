import { safeGetItem, safeSetItem } from '#base/safeStorage';

const KEY = 'cv.limitDitolak.ditutup.v1';
const MOST_KEPT = 50;

/** Ids of the orders whose notices were dismissed on this device. */
export function loadDismissedLimits(): ReadonlySet<string> {
  try {
    const ids: unknown = JSON.parse(safeGetItem(KEY) ?? '[]');
    return new Set(Array.isArray(ids) ? ids.filter((id) => typeof id === 'string') : []);
  } catch {
    return new Set();
  }
}

/** Stores only the newest ones. */
export function saveDismissedLimits(ids: ReadonlySet<string>): void {
  safeSetItem(KEY, JSON.stringify([...ids].slice(-MOST_KEPT)));
}
