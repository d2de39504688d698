import { numberOrNull } from '#base/numberOrNull';
import type { OrderPreview } from '#records/trading';
import type { Direction } from '#records/units';

/** Whether a position would be liquidated before its stop is reached. A liquidation at 0 is one that nobody could reckon. */
export function isStopBehindLiquidation(
  direction: Direction,
  stop: number | null,
  preview: OrderPreview | undefined,
): boolean {
  const liquidation = numberOrNull(preview?.estimated_liq_price) ?? 0;
  if (stop === null || liquidation <= 0) return false;
  return direction === 'long' ? stop <= liquidation : stop >= liquidation;
}
