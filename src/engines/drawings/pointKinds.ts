/*
 * Pairs the stored fields of a drawing with a reader that turns a loose list of points into a
 * tuple of known length. Shapes built on a kind can then take their points apart without checking
 * each one.
 */
import type { PlacedPoint, PointFields } from './DrawingShape';

/** How many points a type of drawing has, and the fields that store them. */
export interface PointKind<Points> {
  readonly fields: PointFields;
  /** Null if a point is missing. */
  read(points: readonly PlacedPoint[]): Points | null;
}

type OnePoint = readonly [PlacedPoint];
export type TwoPoints = readonly [PlacedPoint, PlacedPoint];
export type ThreePoints = readonly [PlacedPoint, PlacedPoint, PlacedPoint];

/**
 * A null name means that the point has no such value; `placePoints` then centres it on that axis.
 */
export const onePoint = (time: string | null, price: string | null): PointKind<OnePoint> => ({
  fields: [[time, price]],
  read: ([a]) => (a ? [a] : null),
});

export const TWO_POINTS: PointKind<TwoPoints> = {
  fields: [
    ['t1', 'p1'],
    ['t2', 'p2'],
  ],
  read: ([a, b]) => (a && b ? [a, b] : null),
};

export const threePoints = (...fields: readonly (readonly [string, string])[]): PointKind<ThreePoints> => ({
  fields,
  read: ([a, b, c]) => (a && b && c ? [a, b, c] : null),
});

export const THREE_POINTS = threePoints(['t1', 'p1'], ['t2', 'p2'], ['t3', 'p3']);

/**
 * Takes a list of any length, even an empty one, so `read` never gives null here.
 */
export const POINT_LIST: PointKind<readonly PlacedPoint[]> = { fields: 'pts', read: (points) => points };
