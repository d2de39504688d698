/** Distance from a price to the stop, as a share of the price. */
export const wayToStop = (from: number, stop: number): number => Math.abs(from - stop) / from;

/** Largest leverage that the service called safe for a stop. */
export interface SafeLeverage {
  readonly most: number;
  /** Distance of that stop; 0 while unknown. */
  readonly way: number;
}

/** The answer also counts for a stop up to 10 % farther away, because the market moves while the preview loads. */
const ROOM = 1.1;
/** Share of the price by which the liquidation comes earlier than the margin is used up. An estimate. */
const MAINTENANCE = 0.01;

/** Whether a position that opens this far from its stop would probably be liquidated first. */
export const isLiquidatedFirst = (way: number, leverage: number): boolean => leverage * (way + MAINTENANCE) > 1;

/** Leverage to which the service probably lowers that of a signal or zone that opens this far from its stop. */
export const loweredLeverage = (way: number, leverage: number): number =>
  Math.min(leverage, Math.max(1, Math.floor(1 / (way + MAINTENANCE))));

/**
 * Largest leverage at which the stop comes before the liquidation. An estimate limits it until the service has answered
 * for a stop this far away.
 */
export function safeCap(way: number, told: SafeLeverage | null = null): number {
  const most = told?.most ?? Number.POSITIVE_INFINITY;
  if (told && way <= told.way * ROOM) return most;
  return Math.min(most, Math.max(1, Math.floor(0.8 / (way + MAINTENANCE))));
}
