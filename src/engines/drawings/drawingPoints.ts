import { isObject, type JsonObject } from '#base/jsonText';
import type { ChartPoint, Drawing, DrawingType } from './Drawing';
import type { DrawingShape, PointFields } from './DrawingShape';
import { DRAWING_TOOLS } from './drawingTools';

const SHAPES: ReadonlyMap<string, DrawingShape> = new Map(DRAWING_TOOLS.map(({ shape }) => [shape.type, shape]));

const LEAST_POINTS = 2;

/** Whether a stored record is a drawing that can be shown. One damaged record must not hide the others. */
export function isDrawing(record: unknown): record is Drawing {
  if (!isObject(record) || typeof record.id !== 'string' || typeof record.type !== 'string') return false;
  const fields = SHAPES.get(record.type)?.fields;
  if (fields === undefined) return false;
  if (record.type === 'text' && typeof record.text !== 'string') return false;
  if (record.type === 'pattern' && typeof record.variant !== 'string') return false;
  if (fields !== 'pts') return fields.flat().every((field) => field === null || Number.isFinite(record[field]));
  const { pts } = record;
  return (
    Array.isArray(pts) &&
    pts.length >= LEAST_POINTS &&
    pts.every((point) => isObject(point) && Number.isFinite(point.t) && Number.isFinite(point.p))
  );
}

export function shapeOf(type: DrawingType): DrawingShape {
  const shape = SHAPES.get(type);
  if (!shape) throw new Error(`no tool draws ${type}`);
  return shape;
}

const numberIn = (record: JsonObject, field: string | null) => (field === null ? 0 : Number(record[field]));

function readPoints(drawing: Drawing): readonly ChartPoint[] {
  if ('pts' in drawing) return drawing.pts.map(({ t, p }) => ({ time: t, price: p }));
  const { fields } = shapeOf(drawing.type);
  if (fields === 'pts') return [];
  return fields.map(([time, price]) => ({ time: numberIn(drawing, time), price: numberIn(drawing, price) }));
}

const known = new WeakMap<Drawing, readonly ChartPoint[]>();

/** Points of a drawing. A time or price that its type doesn't have is 0. */
export function pointsOf(drawing: Drawing): readonly ChartPoint[] {
  // Cached, because every frame needs them.
  const points = known.get(drawing) ?? readPoints(drawing);
  known.set(drawing, points);
  return points;
}

/** Points in the form that a drawing's record stores them. */
export function pointRecord(fields: PointFields, points: readonly ChartPoint[]): JsonObject {
  if (fields === 'pts') return { pts: points.map(({ time, price }) => ({ t: time, p: price })) };
  const entries = fields.flatMap(([time, price], index) => {
    const point = points[index];
    return [
      [time, point?.time],
      [price, point?.price],
    ];
  });
  return Object.fromEntries(entries.filter(([field, value]) => field !== null && value !== undefined));
}

/** The drawing with other points, or unchanged if a time or price is invalid. */
export function withPoints(drawing: Drawing, points: readonly ChartPoint[]): Drawing {
  const moved: unknown = { ...drawing, ...pointRecord(shapeOf(drawing.type).fields, points) };
  return isDrawing(moved) ? moved : drawing;
}
