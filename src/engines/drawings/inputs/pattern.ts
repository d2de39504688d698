import { patternLabels } from '#engines/drawings/patternLabels';
import type { PointInput } from './PointInput';

/** A press for each of its points. */
export const pattern: PointInput = {
  press(before, { point }, { variant }) {
    const points = [...before, point];
    return { points, isWhole: points.length === patternLabels(variant).length };
  },
  hasUndo: true,
};
