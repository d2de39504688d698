import type { LiquidationEvent } from '#records/sockets';

/** Of minutes and sides: a few days of them. */
const MOST_KEPT = 10_000;

const minuteOf = ({ ts }: LiquidationEvent) => Math.floor(ts / 60_000);

/**
 * Adds what was liquidated in the same minute on the same side. A fast market has hundreds of events in a bar, and its
 * mark has to tell of them all, whatever timeframe is chosen.
 */
export function withLiquidation(
  heard: readonly LiquidationEvent[],
  event: LiquidationEvent,
): readonly LiquidationEvent[] {
  const same = heard.findLast((each) => each.side === event.side && minuteOf(each) === minuteOf(event));
  if (!same) return [...heard, event].slice(-MOST_KEPT);
  const sum = { ...same, qty: (same.qty ?? 0) + (event.qty ?? 0) };
  return heard.map((each) => (each === same ? sum : each));
}
