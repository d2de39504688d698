import type { ChartSpace } from '#engines/ChartSpace';
import type { Drawing } from './Drawing';
import { pointsOf, withPoints } from './drawingPoints';

/** The drawing moved by so many pixels. What is not moved to another bar keeps its exact time. */
export function translateDrawing(drawing: Drawing, dx: number, dy: number, space: ChartSpace): Drawing {
  const moved = pointsOf(drawing).map(({ time, price }) => {
    const x = space.x(time);
    return {
      time: space.bar(x + dx) === space.bar(x) ? time : space.time(x + dx),
      price: dy === 0 ? price : space.price(space.y(price) + dy),
    };
  });
  return withPoints(drawing, moved);
}
