import type { BarRange } from '#charting/View';

const LEAST_WIDTH = 5;

/**
 * The stretch that has the newest of so many replayed bars in sight: as wide as the former one, with as much room for
 * what comes, or so many places wide with a third of them empty.
 */
export function replayRange(
  count: number,
  width: number,
  former?: { readonly range: BarRange; readonly count: number },
): BarRange {
  const room = former ? Math.max(0, former.range.to - (former.count - 1)) : width / 3;
  const places = former ? Math.max(LEAST_WIDTH, former.range.to - former.range.from) : width;
  const to = count - 1 + room;
  return { from: Math.max(0, to - places), to };
}

/** As many of the newest bars as a view is wide, with room behind them for what comes. */
export const latestBars = (count: number, width: number): BarRange => ({
  from: Math.max(0, count - width),
  to: count - 1 + width / 3,
});
