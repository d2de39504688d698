import type { DrawingTool } from './DrawingTool';
import { arrow } from './tools/arrow';
import { brush } from './tools/brush';
import { channel } from './tools/channel';
import { circle } from './tools/circle';
import { ellipse } from './tools/ellipse';
import { extended } from './tools/extended';
import { fibonacci } from './tools/fibonacci';
import { fibonacciExtension } from './tools/fibonacciExtension';
import { horizontal } from './tools/horizontal';
import { horizontalRay } from './tools/horizontalRay';
import { measure } from './tools/measure';
import { abcd, elliottCorrection, elliottImpulse, headAndShoulders, triangle, xabcd } from './tools/patterns';
import { pitchfork } from './tools/pitchfork';
import { polyline } from './tools/polyline';
import { position } from './tools/position';
import { ray } from './tools/ray';
import { rectangle } from './tools/rectangle';
import { text } from './tools/text';
import { trend } from './tools/trend';
import { vertical } from './tools/vertical';

/**
 * All drawing tools, in the order of the toolbar. A new one needs a file in `tools/`, a line here and its type in
 * `Drawing.ts`.
 */
export const DRAWING_TOOLS: readonly DrawingTool[] = [
  trend,
  ray,
  extended,
  horizontal,
  horizontalRay,
  vertical,
  channel,
  pitchfork,
  rectangle,
  ellipse,
  circle,
  polyline,
  brush,
  arrow,
  text,
  measure,
  fibonacci,
  fibonacciExtension,
  xabcd,
  abcd,
  headAndShoulders,
  triangle,
  elliottImpulse,
  elliottCorrection,
  position,
];
