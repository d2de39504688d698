/*
 * Gives a changed drawing for a handle dragged to a new position. The shape's own `resize` decides
 * first; if it is absent or gives nothing, the shape moves its points and they are written back.
 */
import type { ChartSpace } from '#engines/ChartSpace';
import type { Drawing } from './Drawing';
import type { PlacedPoint } from './DrawingShape';
import { shapeOf, withPoints } from './drawingPoints';
import { placePoints } from './placePoints';

export function moveHandle(drawing: Drawing, handle: number, to: PlacedPoint, space: ChartSpace): Drawing {
  const shape = shapeOf(drawing.type);
  const points = placePoints(drawing, space);
  return shape.resize?.(drawing, handle, points, to) ?? withPoints(drawing, shape.moveHandle(points, handle, to));
}
