import type { TypedNumber } from '#base/TypedNumber';
import { type AlertExpiry, alertExpiryValue } from '#core/format/alertExpiry';
import { serviceNow } from '#core/http/serviceClock';
import type { AlertDirection, NewAlert, NewProximityAlert, NewZoneWatch, ZoneWatchEvents } from '#records/alerts';
import { MAIN_EXCHANGE } from '#records/exchanges';
import { type TimeframeCode, toDecimalText, toSeconds } from '#records/units';
import type { DetectorId } from '#records/zones';

export type NewAlertKind = 'price' | 'zone_watch' | 'zone' | 'news' | 'proximity';

/** Fields of all kinds of new alerts. Each kind uses some of them. */
export interface AlertDraft {
  readonly kind: NewAlertKind;
  readonly exchange: string;
  readonly target: TypedNumber;
  /** Null until the user chooses one. See `directionOf`. */
  readonly direction: AlertDirection | null;
  readonly percent: TypedNumber;
  readonly expiry: AlertExpiry;
  readonly tf: TimeframeCode;
  readonly detector: DetectorId;
  /** Separated by commas. */
  readonly keywords: string;
  readonly bounds: readonly [upper: TypedNumber, lower: TypedNumber];
  readonly events: ZoneWatchEvents;
}

export const EMPTY_DRAFT: AlertDraft = {
  kind: 'price',
  exchange: MAIN_EXCHANGE,
  target: null,
  direction: null,
  percent: null,
  expiry: { mode: 'default', at: '' },
  tf: '60',
  detector: 'sd_zone',
  keywords: '',
  bounds: [null, null],
  events: { approach: true, touch_near: true, touch_far: true },
};

export const MOST_PERCENT = 50;

export const splitKeywords = (text: string): readonly string[] =>
  text
    .split(',')
    .map((word) => word.trim())
    .filter(Boolean);

const isPrice = (typed: TypedNumber): typed is number => typeof typed === 'number' && typed > 0;
export const isProximity = (typed: TypedNumber): typed is number => isPrice(typed) && typed <= MOST_PERCENT;

/**
 * The chosen direction, else the one that goes off when the market moves from `price`, where it is, to the target.
 * `unknown` while one of them is missing.
 */
export function directionOf(
  { kind, target, direction }: Pick<AlertDraft, 'kind' | 'target' | 'direction'>,
  price: number | null,
  unknown: AlertDirection = 'above',
): AlertDirection {
  if (direction) return direction;
  if (!price || !isPrice(target)) return unknown;
  // A price that comes near is still on its own side of the target.
  return target >= price === (kind !== 'proximity') ? 'above' : 'below';
}

/** Prices that have to be checked against the market for this kind of alert. */
export function pricesOf({ kind, target, bounds }: AlertDraft): readonly TypedNumber[] {
  if (kind === 'zone_watch') return bounds;
  return kind === 'price' || kind === 'proximity' ? [target] : [];
}

/** Body and operation for each kind of alert. */
export type AlertRequest =
  | { readonly to: 'alerts'; readonly body: NewAlert }
  | { readonly to: 'proximity'; readonly body: NewProximityAlert }
  | { readonly to: 'watches'; readonly body: NewZoneWatch };

/** Request for a new alert while the market is at `price`; null while a field is missing or wrong. */
export function newAlertRequest(draft: AlertDraft, pair: string, price: number | null): AlertRequest | null {
  const direction = directionOf(draft, price);
  const { kind, exchange, target, percent, expiry, tf, detector, keywords, bounds, events } = draft;
  const at = alertExpiryValue(expiry);
  if (!pair || (kind !== 'zone' && expiry.mode === 'at' && !(Number(at) > Number(toSeconds(serviceNow())))))
    return null;
  const common = { pair, exchange, ...(at !== null && { expires_at: at }) };

  switch (kind) {
    case 'zone':
      return { to: 'alerts', body: { type: 'zone', pair, exchange, detector_id: detector, tf } };
    case 'news': {
      const words = splitKeywords(keywords);
      return words.length > 0 ? { to: 'alerts', body: { type: 'news', ...common, keywords: words } } : null;
    }
    case 'price':
      if (!isPrice(target)) return null;
      return {
        to: 'alerts',
        body: { type: 'price', ...common, direction, target_price: toDecimalText(target) },
      };
    case 'proximity':
      if (!isPrice(target) || !isProximity(percent)) return null;
      return {
        to: 'proximity',
        body: { ...common, direction, target_price: toDecimalText(target), proximity_pct: toDecimalText(percent) },
      };
    case 'zone_watch': {
      const [high, low] = bounds;
      if (!isPrice(high) || !isPrice(low) || high === low || !Object.values(events).includes(true)) return null;
      // The user may have swapped the upper and the lower bound.
      const band = {
        zone_low: toDecimalText(Math.min(low, high)),
        zone_high: toDecimalText(Math.max(low, high)),
      };
      return { to: 'watches', body: { pair, exchange, ...band, events, source: 'manual', expires_at: at } };
    }
  }
}
