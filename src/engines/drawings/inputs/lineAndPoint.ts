/*
 * Collects three points: a drag gives two, and a later press the third.
 */
import { GIVEN_UP, type PointInput } from './PointInput';
import { pixelsFrom } from './pixelsFrom';

/** A line by dragging, then a press. */
export const lineAndPoint: PointInput = {
  press: (points, { point }) => ({ points: [...points, point], isWhole: points.length === 2 }),
  release(points, at) {
    const [first, second] = points;
    // After the drag, releases change nothing; the third press completes the drawing.
    if (!first || second) return { points };
    return pixelsFrom(first, at) < at.slop ? GIVEN_UP : { points: [first, at.point] };
  },
};
