import type { ChartSpace } from '#engines/ChartSpace';
import type { Drawing } from './Drawing';
import { pointsOf, withPoints } from './drawingPoints';
import { exactTime } from './exactTime';

/**
 * Moves a drawing by pixels. Horizontally it moves by whole bars, so that it keeps its shape and its points keep their
 * place within the bars.
 */
export function translateDrawing(drawing: Drawing, dx: number, dy: number, space: ChartSpace): Drawing {
  const shift = Math.round(dx / space.barWidth) * space.barWidth;
  const moved = pointsOf(drawing).map(({ time, price }) => ({
    time: shift === 0 ? time : exactTime(space, space.x(time) + shift),
    price: dy === 0 ? price : space.price(space.y(price) + dy),
  }));
  return withPoints(drawing, moved);
}
