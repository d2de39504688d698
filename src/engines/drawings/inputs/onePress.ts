/*
 * Completes a drawing with a single press, ignoring earlier points.
 */
import type { PointInput } from './PointInput';

export const onePress: PointInput = { press: (_, { point }) => ({ points: [point], isWhole: true }) };
