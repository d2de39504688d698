import type { Pixel } from '#engines/drawings/DrawingShape';

/** More pixels than any chart is wide. */
const FAR = 100_000;

/** A point far outside the chart, on the line from `from` through `through`. */
export function beyond(from: Pixel, through: Pixel): Pixel {
  const [dx, dy] = [through.x - from.x, through.y - from.y];
  const length = Math.hypot(dx, dy) || 1;
  return { x: through.x + (dx / length) * FAR, y: through.y + (dy / length) * FAR };
}
