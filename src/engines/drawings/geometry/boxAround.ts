/*
 * Finds the smallest upright box around the points. Without points its edges are infinite.
 */
import type { Box, Pixel } from '#engines/drawings/DrawingShape';

export function boxAround(points: readonly Pixel[]): Box {
  const xs = points.map(({ x }) => x);
  const ys = points.map(({ y }) => y);
  return { left: Math.min(...xs), top: Math.min(...ys), right: Math.max(...xs), bottom: Math.max(...ys) };
}
