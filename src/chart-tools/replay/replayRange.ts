import type { BarRange } from '#charting/View';

const LEAST_WIDTH = 5;

/**
 * Range with the newest of `count` replayed bars. It keeps the width and the empty places of the former range. Without
 * that it is `width` places wide, with a third of them empty.
 */
export function replayRange(
  count: number,
  width: number,
  former?: { readonly range: BarRange; readonly count: number },
): BarRange {
  const room = former ? Math.max(0, former.range.to - (former.count - 1)) : width / 3;
  const places = former ? Math.max(LEAST_WIDTH, former.range.to - former.range.from) : width;
  const to = count - 1 + room;
  return { from: to - places, to };
}

/** Range with `width` of the newest bars, and empty places after them. */
export const latestBars = (count: number, width: number): BarRange => ({
  from: count - width,
  to: count - 1 + width / 3,
});
