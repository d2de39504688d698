/*
 * Adapts a shape written for an exact set of points to callers that hold a plain list. `read`
 * checks the list on each call; if it gives nothing, a neutral result is returned and the shape's
 * own function is not called.
 */
import type { ChartPoint } from './Drawing';
import type { DrawingShape, PlacedPoint, ShapeOf } from './DrawingShape';
import { boxAround } from './geometry/boxAround';
import type { PointKind } from './pointKinds';

type Optional = 'handles' | 'moveHandle' | 'bounds';

/** Defines a shape whose functions get exactly the points of its type. By default, each point is a handle. */
export function defineShape<Points extends readonly PlacedPoint[]>(
  { fields, read }: PointKind<Points>,
  own: Omit<ShapeOf<Points>, Optional> & Partial<Pick<ShapeOf<Points>, Optional>>,
): DrawingShape {
  // `own` is spread last, so its functions replace the defaults.
  const shape: ShapeOf<Points> = {
    handles: (points) => points,
    // Dragging handle 1 of three replaces the second point and keeps the others.
    moveHandle: (points, index, to) => points.map((point, each) => (each === index ? to : point)),
    bounds: (_, points) => boxAround(points),
    ...own,
  };
  function given<Result>(all: readonly PlacedPoint[], orElse: Result, use: (points: Points) => Result): Result {
    const points = read(all);
    return points ? use(points) : orElse;
  }
  return {
    ...shape,
    fields,
    paint: (sheet, ink, all, drawing) => given(all, undefined, (points) => shape.paint(sheet, ink, points, drawing)),
    preview: (sheet, all) => given(all, undefined, (points) => shape.preview(sheet, points)),
    isHit: (around, at, reach, all, drawing) =>
      given(all, false, (points) => shape.isHit(around, at, reach, points, drawing)),
    // If the points cannot be read, each one still serves as a handle.
    handles: (all, drawing, isSelected) => given(all, all, (points) => shape.handles(points, drawing, isSelected)),
    moveHandle: (all, index, to) =>
      given<readonly ChartPoint[]>(all, all, (points) => shape.moveHandle(points, index, to)),
    // The fallback box encloses whatever points there are.
    bounds: (around, all, drawing) => given(all, boxAround(all), (points) => shape.bounds(around, points, drawing)),
  };
}
