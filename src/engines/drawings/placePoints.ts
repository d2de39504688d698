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

/** The points of a drawing. One without a time or a price stands half-way across the chart. */
export function placePoints(drawing: Drawing, space: ChartSpace): readonly PlacedPoint[] {
  const { fields } = shapeOf(drawing.type);
  return pointsOf(drawing).map((point, index) => {
    const [time, price] = fields === 'pts' ? [] : (fields[index] ?? []);
    return {
      ...point,
      x: time === null ? space.width / 2 : space.x(point.time),
      y: price === null ? space.height / 2 : space.y(point.price),
    };
  });
}
