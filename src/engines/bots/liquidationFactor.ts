import { type Fraction, signOf } from '#records/units';
import { MAINT_MARGIN_RATE } from './botCosts';

/**
 * Liquidation price of a position divided by its average price. Null if it can't be liquidated, like a long without
 * leverage, or if it would be at once.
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
