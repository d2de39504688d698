import type { Direction } from '#records/units';

/** Whether a position would be liquidated before its stop is reached. */
export function isStopBehindLiquidation(
  direction: Direction,
  stop: number | null,
  liquidation: number | null,
): boolean {
  if (stop === null || liquidation === null) return false;
  return direction === 'long' ? stop <= liquidation : stop >= liquidation;
}
