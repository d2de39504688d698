import type { ChartSpace } from '#engines/ChartSpace';
import type { ChartPoint, Drawing } from './Drawing';
import type { PlacedPoint } from './DrawingShape';
import { pointsOf, shapeOf } from './drawingPoints';

export const placePoint = ({ time, price }: ChartPoint, space: ChartSpace): PlacedPoint => ({
  time,
  price,
  x: space.x(time),
  y: space.y(price),
});

/**
 * Points of a drawing with their positions. A point without a time or a price is placed in the middle of the chart's
 * width or height.
 */
export function placePoints(drawing: Drawing, space: ChartSpace): readonly PlacedPoint[] {
  const points = pointsOf(drawing);
  const { fields } = shapeOf(drawing.type);
  if (fields === 'pts') return points.map((point) => placePoint(point, space));
  return points.map((point, index) => {
    const placed = placePoint(point, space);
    const [time, price] = fields[index] ?? [];
    if (time === null) return { ...placed, x: space.width / 2 };
    return price === null ? { ...placed, y: space.height / 2 } : placed;
  });
}
