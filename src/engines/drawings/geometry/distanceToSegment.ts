/*
 * Measures how far a point is from a line with two ends.
 */
import type { Pixel } from '#engines/drawings/DrawingShape';

export function distanceToSegment({ x, y }: Pixel, from: Pixel, to: Pixel): number {
  const [dx, dy] = [to.x - from.x, to.y - from.y];
  const square = dx * dx + dy * dy;
  // Limited to 0 to 1, so beyond an end the distance to that end counts.
  const along = square === 0 ? 0 : Math.min(1, Math.max(0, ((x - from.x) * dx + (y - from.y) * dy) / square));
  return Math.hypot(x - from.x - along * dx, y - from.y - along * dy);
}
