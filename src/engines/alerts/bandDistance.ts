import { isPositive } from '#base/isPositive';
import { numberOrNull } from '#base/numberOrNull';
import type { Numeric } from '#records/units';
import type { AlertDistance } from './alertDistance';

/** Distance from the price to a band. The bounds may come in any order. */
export function bandDistance(low: Numeric, high: Numeric, price: number | null): AlertDistance {
  const [one, other] = [numberOrNull(low), numberOrNull(high)];
  if (!isPositive(price) || one === null || other === null) return { hasPrice: false, signedPct: null, inBand: false };
  const nearest = Math.min(Math.max(price, Math.min(one, other)), Math.max(one, other));
  return { hasPrice: true, signedPct: ((nearest - price) / price) * 100, inBand: nearest === price };
}
