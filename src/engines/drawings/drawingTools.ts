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

/** All that the chart offers, in the order of its tool bar. A new one is a file of its own and a line here. */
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
