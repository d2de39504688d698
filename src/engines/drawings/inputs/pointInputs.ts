/*
 * Maps each kind of input that a tool can name to the object that handles its presses. The mapped
 * type makes a kind without an entry a type error.
 */
import type { ToolInput } from '#engines/drawings/DrawingTool';
import { freehand } from './freehand';
import { lineAndPoint } from './lineAndPoint';
import { onePress } from './onePress';
import type { PointInput } from './PointInput';
import { pattern } from './pattern';
import { polyline } from './polyline';
import { threePoints } from './threePoints';
import { twoPoints } from './twoPoints';

export const POINT_INPUTS: { readonly [input in ToolInput]: PointInput } = {
  point: onePress,
  twoPoints,
  lineAndPoint,
  threePoints,
  pattern,
  polyline,
  freehand,
};
