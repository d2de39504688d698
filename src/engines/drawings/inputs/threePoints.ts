/*
 * Collects three points, where the second comes from a press or from the end of a drag.
 */
import type { ChartPoint } from '#engines/drawings/Drawing';
import type { PointerOn, PointInput, Step } from './PointInput';
import { pixelsFrom } from './pixelsFrom';

/**
 * Too near to the first point, the second is not taken, but the first one stays and the user can
 * go on.
 */
function withSecond(first: ChartPoint, at: PointerOn): Step {
  return { points: pixelsFrom(first, at) < at.slop ? [first] : [first, at.point] };
}

/** With three presses; the first two may be one drag. */
export const threePoints: PointInput = {
  press(points, at) {
    const [first, second] = points;
    if (!first) return { points: [at.point] };
    return second ? { points: [first, second, at.point], isWhole: true } : withSecond(first, at);
  },
  release(points, at) {
    const [first, second] = points;
    return first && !second ? withSecond(first, at) : { points };
  },
};
