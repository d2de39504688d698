/*
 * Measures in pixels, so the result can be compared with `slop`.
 */
import type { ChartPoint } from '#engines/drawings/Drawing';
import type { PointerOn } from './PointInput';

export const pixelsFrom = ({ time, price }: ChartPoint, { x, y, space }: PointerOn): number =>
  Math.hypot(space.x(time) - x, space.y(price) - y);
