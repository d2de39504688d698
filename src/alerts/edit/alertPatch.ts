import { numberOrNull } from '#base/numberOrNull';
import type { TypedNumber } from '#base/TypedNumber';
import { type AlertExpiry, alertExpiryValue, epochToLocalDateTime } from '#core/format/alertExpiry';
import { serviceNow } from '#core/http/serviceClock';
import type { Alert, AlertDirection, AlertPatch } from '#records/alerts';
import { type TimeframeCode, toSeconds } from '#records/units';
import { ALERT_TIMEFRAMES } from './alertChoices';
import { directionOf, isProximity, splitKeywords } from './newAlert';

/** Editable fields of all kinds of alerts. Each kind uses some of them. */
export interface AlertEdit {
  readonly enabled: boolean;
  readonly symbol: string;
  readonly target: TypedNumber;
  readonly direction: AlertDirection;
  readonly percent: TypedNumber;
  readonly tf: TimeframeCode;
  /** New keywords, which replace the old ones. Empty to keep those. */
  readonly keywords: string;
  readonly expiry: AlertExpiry;
}

export function editOf(alert: Alert): AlertEdit {
  const { type, expires_at, tf } = alert;
  // The service refuses an expiry in the past.
  const isOver = alert.expiry_mode === 'at' && (expires_at ?? 0) <= toSeconds(serviceNow());
  const mode = isOver ? 'default' : alert.expiry_mode;
  return {
    enabled: alert.enabled,
    symbol: alert.pair ?? '',
    target: numberOrNull(alert.target_price),
    direction: alert.direction ?? (type === 'price' ? 'below' : 'any'),
    percent: numberOrNull(alert.proximity_pct),
    tf: ALERT_TIMEFRAMES.some(({ value }) => value === tf) && tf ? tf : '60',
    keywords: '',
    expiry: { mode: mode ?? 'default', at: mode === 'at' && expires_at ? epochToLocalDateTime(expires_at) : '' },
  };
}

/**
 * The alert with the fields that the user has `changed`. With the market at 85,000, "below 84,000" becomes "above
 * 86,500" when only the price is changed. An alert for either direction stays one.
 */
export function editedAlert(alert: Alert, changed: Partial<AlertEdit>, market: number | null): AlertEdit {
  const stored = editOf(alert);
  const edit = { ...stored, ...changed };
  if (changed.direction || stored.direction === 'any' || edit.target === stored.target) return edit;
  const turned = { kind: alert.type, target: edit.target, direction: null };
  return { ...edit, direction: directionOf(turned, market, stored.direction) };
}

const CONDITIONS = { above: 'cross_above', below: 'cross_below', any: 'cross_any' } as const;

function partOf({ type, pair }: Alert, edit: AlertEdit): AlertPatch {
  const { target, percent, direction, symbol, tf, keywords } = edit;
  const price = typeof target === 'number' && target > 0 ? { target_price: target } : {};
  switch (type) {
    case 'price':
      return { ...price, condition: CONDITIONS[direction] };
    case 'proximity':
      return { ...price, direction, ...(isProximity(percent) && { proximity_pct: percent }) };
    case 'zone': {
      const other = symbol.trim().toUpperCase();
      return { tf, ...(other && other !== pair && { symbol: other }) };
    }
    case 'news': {
      const words = splitKeywords(keywords);
      return words.length > 0 ? { keywords: words } : {};
    }
    default:
      return {};
  }
}

/** Request body for a changed alert. Values out of range are left out, so the old ones stay. */
export const alertPatch = (alert: Alert, edit: AlertEdit): AlertPatch => ({
  enabled: edit.enabled,
  ...partOf(alert, edit),
  ...(alert.type !== 'zone' && { expires_at: alertExpiryValue(edit.expiry) }),
});
