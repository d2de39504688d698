import type { ChartSpace } from '#engines/ChartSpace';
import type { Drawing } from './Drawing';
import { pointsOf, withPoints } from './drawingPoints';
import { exactTime } from './exactTime';

/** The drawing moved by so many pixels: by whole bars, so that it keeps its form and its hold on them. */
export function translateDrawing(drawing: Drawing, dx: number, dy: number, space: ChartSpace): Drawing {
  const shift = Math.round(dx / space.barWidth) * space.barWidth;
  const moved = pointsOf(drawing).map(({ time, price }) => ({
    time: shift === 0 ? time : exactTime(space, space.x(time) + shift),
    price: dy === 0 ? price : space.price(space.y(price) + dy),
  }));
  return withPoints(drawing, moved);
}
