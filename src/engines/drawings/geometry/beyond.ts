import type { Pixel } from '#engines/drawings/DrawingShape';

/** Further than any chart is wide. */
const FAR = 100_000;

/** A point far beyond the second one on the line through both. */
export function beyond(from: Pixel, through: Pixel): Pixel {
  const [dx, dy] = [through.x - from.x, through.y - from.y];
  const length = Math.hypot(dx, dy) || 1;
  return { x: through.x + (dx / length) * FAR, y: through.y + (dy / length) * FAR };
}
