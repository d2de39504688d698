import { numberOrNull } from '#base/numberOrNull';
import type { OrderPreview } from '#records/trading';
import type { Direction } from '#records/units';

interface Levels {
  readonly entry: number | null;
  readonly stop: number | null;
}

/** Whether a position would be liquidated before its stop is reached. */
export function isStopBehindLiquidation(
  direction: Direction,
  { entry, stop }: Levels,
  preview: OrderPreview | undefined,
): boolean {
  const liquidation = numberOrNull(preview?.estimated_liq_price);
  if (entry === null || stop === null || liquidation === null) return false;
  const away = direction === 'long' ? 1 : -1;
  // A liquidation price on the other side of the entry can't be reached, or still belongs to an order in the other
  // direction.
  return away * (entry - liquidation) > 0 && away * (stop - liquidation) <= 0;
}
