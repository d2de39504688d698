import { GIVEN_UP, type PointInput } from './PointInput';

/** With as many presses as the user likes. */
export const polyline: PointInput = {
  press: (points, { point, isSecondClick }) =>
    isSecondClick && points.length >= 2 ? { points, isWhole: true } : { points: [...points, point] },
  hasUndo: true,
  close: (points) => (points.length >= 2 ? { points, isWhole: true } : GIVEN_UP),
};
