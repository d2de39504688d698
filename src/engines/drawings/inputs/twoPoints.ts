/*
 * Collects two points, by a drag or by two presses, and gives up if they are too close together.
 */
import type { ChartPoint } from '#engines/drawings/Drawing';
import type { DrawingTool } from '#engines/drawings/DrawingTool';
import { GIVEN_UP, type PointerOn, type PointInput, type Step } from './PointInput';
import { pixelsFrom } from './pixelsFrom';

function finish(first: ChartPoint, at: PointerOn, { leastHeight = 0 }: DrawingTool): Step {
  // A tool may also ask for a least height in pixels, so a wide but flat drag can fail.
  const isMeant = pixelsFrom(first, at) > at.slop && Math.abs(at.space.y(first.price) - at.y) >= leastHeight;
  return isMeant ? { points: [first, at.point], isWhole: true } : GIVEN_UP;
}

/** By dragging, or with two presses. */
export const twoPoints: PointInput = {
  press: ([first], at, tool) => (first ? finish(first, at, tool) : { points: [at.point] }),
  release([first], at, from, tool) {
    if (!first) return GIVEN_UP;
    const isDrag = Math.hypot(at.x - from.x, at.y - from.y) > at.slop;
    // A release without a drag keeps the first point, and the next press finishes the drawing.
    return isDrag ? finish(first, at, tool) : { points: [first] };
  },
};
