import type { OrderDraft, OrderPreview } from '#records/trading';

/** The leverage that the service has called safe for a stop. */
export interface SafeLeverage {
  readonly most: number;
  /** How far that stop was away, as a share of the entry. */
  readonly way: number;
}

/** Null where the service has said nothing about this order. */
export function toldLeverage(draft: OrderDraft | null, { safe_max_leverage: most }: OrderPreview): SafeLeverage | null {
  const [entry, stop] = [Number(draft?.price), Number(draft?.sl_price)];
  return most && most > 0 && entry > 0 && stop > 0 ? { most, way: Math.abs(entry - stop) / entry } : null;
}

/** The service's answer has room for a stop that is so much farther away: the market moves while it is on its way. */
const ROOM = 1.1;

/** The most at which a stop comes before the liquidation: an estimate counts until the service has told of one so far away. */
export function safeCap(way: number, told: SafeLeverage | null): number {
  const most = told?.most ?? Number.POSITIVE_INFINITY;
  if (told && way <= told.way * ROOM) return most;
  return Math.min(most, Math.max(1, Math.floor(0.8 / (way + 0.01))));
}
