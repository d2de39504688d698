import { createSpace } from '#engines/createSpace';
import type { ChartPoint, Drawing } from './Drawing';
import { isDrawing, pointRecord, shapeOf } from './drawingPoints';

/** Chart space for tests. A bar lasts a minute and is 10 pixels wide; a pixel is 1 in price, with 300 at the top. */
export const SAMPLE_SPACE = createSpace({
  width: 400,
  height: 300,
  barWidth: 10,
  firstX: 0,
  bars: Array.from({ length: 31 }, (_, minute) => ({ time: minute * 60 })),
  interval: 60,
  prices: [300, 150, 0],
});

export type Place = readonly [x: number, y: number];

export const pointAt = ([x, y]: Place): ChartPoint => ({ time: x * 6, price: 300 - y });

/** A drawing with its points at these pixels. Its id is its type. */
export function drawnAt(type: Drawing['type'], ...places: readonly Place[]): Drawing {
  const points = pointRecord(shapeOf(type).fields, places.map(pointAt));
  const record: unknown = { id: type, type, text: 'Hello', variant: 'abcd', ...points };
  if (!isDrawing(record)) throw new Error(`${type} lacks points`);
  return record;
}
