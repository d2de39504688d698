import { isPositive } from '#base/isPositive';
import { numberOrNull } from '#base/numberOrNull';
import type { Alert } from '#records/alerts';
import type { Percent } from '#records/units';

/** How far the price has to move to trigger an alert. */
export interface AlertDistance {
  /** Whether the distance is known. */
  readonly hasPrice: boolean;
  /** In percent of the price; negative when the price has to fall. */
  readonly signedPct: Percent | null;
  /** Whether the price is already where the alert triggers. */
  readonly inBand: boolean;
}

const UNKNOWN: AlertDistance = { hasPrice: false, signedPct: null, inBand: false };

/** An alert for any direction counts as reached when the price is this close to its target. */
const TOUCH_FRACTION = 0.0005;

const percentTo = (target: number, price: number): Percent => ((target - price) / price) * 100;

/**
 * Distance to the band of a proximity alert: `pct` percent above the target, below it, or on both sides. Inside a
 * one-sided band it is the distance to the target.
 */
export function proximityDistance(
  target: number | null,
  pct: Percent | null,
  direction: string | null,
  price: number | null,
): AlertDistance {
  if (!isPositive(price) || !isPositive(target) || pct === null || !Number.isFinite(pct)) return UNKNOWN;
  const width = (Number(pct) / 100) * target;
  const lower = direction === 'above' ? target : target - width;
  const upper = direction === 'below' ? target : target + width;
  const inBand = lower <= price && price <= upper;
  const isOneSided = direction === 'above' || direction === 'below';
  const edge = inBand && isOneSided ? target : Math.min(Math.max(price, lower), upper);
  return { hasPrice: true, signedPct: percentTo(edge, price), inBand };
}

function isReached(target: number, direction: string | null, price: number): boolean {
  if (direction === 'above') return price >= target;
  if (direction === 'below') return price <= target;
  return Math.abs(price - target) / target <= TOUCH_FRACTION;
}

/** Alerts for zones and news have no distance. */
export function alertDistance(
  {
    type,
    direction,
    target_price,
    proximity_pct,
  }: Pick<Alert, 'type' | 'direction' | 'target_price' | 'proximity_pct'>,
  price: number | null,
): AlertDistance {
  const target = numberOrNull(target_price);
  if (type === 'proximity') return proximityDistance(target, numberOrNull(proximity_pct), direction, price);
  if (type !== 'price' || !isPositive(target) || !isPositive(price)) return UNKNOWN;
  return { hasPrice: true, signedPct: percentTo(target, price), inBand: isReached(target, direction, price) };
}
