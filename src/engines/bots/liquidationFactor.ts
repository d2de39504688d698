import type { Fraction } from '#records/units';
import { MAINT_MARGIN_RATE } from './botCosts';
import { signOf } from './priceShare';

/**
 * Times the average price, this is where a position is liquidated. Null where that can't happen, like for a long one
 * without leverage, and where it would happen at once.
 */
export function liquidationFactor(
  leverage: number,
  direction: string | null | undefined,
  mmr: Fraction = MAINT_MARGIN_RATE,
): number | null {
  const sign = signOf(direction);
  const canBe = sign > 0 ? leverage > 1 : leverage > 0;
  if (!canBe || !(1 / leverage > Number(mmr))) return null;
  return (1 - sign / leverage) / (1 - sign * Number(mmr));
}
