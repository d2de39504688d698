/**
 * Builds the path data of a smooth line: a move to the first point, then one cubic curve to each
 * later point. No points give an empty string.
 */
interface Point {
  readonly x: number;
  readonly y: number;
}

const write = ({ x, y }: Point) => `${x.toFixed(1)},${y.toFixed(1)}`;

/** Limits that a curve must not cross between its points. */
interface Bounds {
  readonly top: number;
  readonly bottom: number;
}

const ANYWHERE: Bounds = { top: -Infinity, bottom: Infinity };

/** An SVG path through all points, without corners. */
export function smoothLine(points: readonly Point[], { top, bottom } = ANYWHERE): string {
  // Limiting the control points is enough, as a cubic curve never leaves the hull of its four
  // points.
  const bend = (x: number, y: number) => write({ x, y: Math.max(top, Math.min(bottom, y)) });
  return points
    .map((point, index) => {
      const before = points[index - 1];
      if (!before) return `M${write(point)}`;
      const [earlier, next] = [points[index - 2] ?? before, points[index + 1] ?? point];
      // For (0,0), (6,6), (12,0) the first curve is `C1.0,1.0 4.0,6.0 6.0,6.0`.
      const leave = bend(before.x + (point.x - earlier.x) / 6, before.y + (point.y - earlier.y) / 6);
      const arrive = bend(point.x - (next.x - before.x) / 6, point.y - (next.y - before.y) / 6);
      return `C${leave} ${arrive} ${write(point)}`;
    })
    .join('');
}
