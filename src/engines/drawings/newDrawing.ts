import type { ChartPoint, Drawing } from './Drawing';
import type { DrawingTool } from './DrawingTool';
import { isDrawing, pointRecord } from './drawingPoints';
import { newDrawingId } from './newDrawingId';

/** Creates a drawing from the points given; null if some are missing. */
export function newDrawing({ shape, variant, complete }: DrawingTool, given: readonly ChartPoint[]): Drawing | null {
  const points = complete?.(given) ?? given;
  const { type, fields } = shape;
  const record: unknown = { id: newDrawingId(), type, ...(variant && { variant }), ...pointRecord(fields, points) };
  return isDrawing(record) ? record : null;
}
