import type { DrawingType } from './Drawing';

/** Under which names a drawing keeps time and price of its points; null where a point has none. */
export type PointFields = readonly (readonly [time: string | null, price: string | null])[] | 'pts';

/** What all drawings of a type have in common. */
export interface DrawingShape {
  readonly type: DrawingType;
  readonly fields: PointFields;
}
