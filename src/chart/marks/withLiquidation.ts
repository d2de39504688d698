import type { LiquidationEvent } from '#records/sockets';

/** Number of entries to keep, one for each minute and side: a few days. */
const MOST_KEPT = 10_000;

const minuteOf = ({ ts }: LiquidationEvent) => Math.floor(ts / 60_000);

/**
 * Adds a liquidation to those of the same minute and side. A fast market has hundreds in a bar, and the bar's mark has
 * to count them all, whatever timeframe is chosen.
 */
export function withLiquidation(
  kept: readonly LiquidationEvent[],
  event: LiquidationEvent,
): readonly LiquidationEvent[] {
  const same = kept.findLast((each) => each.side === event.side && minuteOf(each) === minuteOf(event));
  if (!same) return [...kept, event].slice(-MOST_KEPT);
  const sum = { ...same, qty: (same.qty ?? 0) + (event.qty ?? 0) };
  return kept.map((each) => (each === same ? sum : each));
}
