import type { OrderDraft, OrderPreview } from '#records/trading';

/** Largest leverage that the service called safe for a stop. */
export interface SafeLeverage {
  readonly most: number;
  /** Distance of that stop, as a share of the entry price. */
  readonly way: number;
}

/** Safe leverage from the service's answer about an order; null if it has none. */
export function toldLeverage(draft: OrderDraft | null, { safe_max_leverage: most }: OrderPreview): SafeLeverage | null {
  const [entry, stop] = [Number(draft?.price), Number(draft?.sl_price)];
  return most && most > 0 && entry > 0 && stop > 0 ? { most, way: Math.abs(entry - stop) / entry } : null;
}

/** The answer also counts for a stop up to 10 % farther away, because the market moves while the preview loads. */
const ROOM = 1.1;

/**
 * Largest leverage at which the stop comes before the liquidation. An estimate limits it until the service has answered
 * for a stop this far away.
 */
export function safeCap(way: number, told: SafeLeverage | null): number {
  const most = told?.most ?? Number.POSITIVE_INFINITY;
  if (told && way <= told.way * ROOM) return most;
  return Math.min(most, Math.max(1, Math.floor(0.8 / (way + 0.01))));
}
