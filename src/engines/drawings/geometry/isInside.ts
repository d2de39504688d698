import type { Pixel } from '#engines/drawings/DrawingShape';

/** Whether a point is inside a polygon. A line from it to the right then crosses the edges an odd number of times. */
export function isInside({ x, y }: Pixel, corners: readonly Pixel[]): boolean {
  let isIn = false;
  let before = corners.at(-1);
  for (const corner of corners) {
    if (before && corner.y > y !== before.y > y) {
      const crossing = before.x + ((y - before.y) / (corner.y - before.y)) * (corner.x - before.x);
      if (x < crossing) isIn = !isIn;
    }
    before = corner;
  }
  return isIn;
}
