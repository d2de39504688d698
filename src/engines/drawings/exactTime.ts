/*
 * Finds the time under a pixel even between two bars.
 */
import type { ChartSpace } from '#engines/ChartSpace';
import type { UnixSeconds } from '#records/units';

/** Time at x, interpolated between bars. */
export function exactTime(space: ChartSpace, x: number): UnixSeconds {
  const time = space.time(x);
  const offset = x - space.x(time);
  // The neighbour is on the side where x lies. An offset of 0 adds nothing.
  const neighbour = space.time(x + Math.sign(offset) * space.barWidth);
  return Math.round(time + (Math.abs(offset) / space.barWidth) * (neighbour - time));
}
