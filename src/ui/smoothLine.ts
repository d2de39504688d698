interface Point {
  readonly x: number;
  readonly y: number;
}

const write = ({ x, y }: Point) => `${x.toFixed(1)},${y.toFixed(1)}`;

/** A path through all points without corners. */
export function smoothLine(points: readonly Point[]): string {
  return points
    .map((point, index) => {
      const before = points[index - 1];
      if (!before) return `M${write(point)}`;
      const [earlier, next] = [points[index - 2] ?? before, points[index + 1] ?? point];
      const leave = { x: before.x + (point.x - earlier.x) / 6, y: before.y + (point.y - earlier.y) / 6 };
      const arrive = { x: point.x - (next.x - before.x) / 6, y: point.y - (next.y - before.y) / 6 };
      return `C${write(leave)} ${write(arrive)} ${write(point)}`;
    })
    .join('');
}
