import type { ChartPoint, DrawingType } from './Drawing';
import type { DrawingShape } from './DrawingShape';

export type ToolKey =
  Exclude<DrawingType, 'pattern'> | 'pat_xabcd' | 'pat_abcd' | 'pat_hns' | 'pat_triangle' | 'pat_ei' | 'pat_eabc';

export const TOOL_GROUPS = [
  'Lines',
  'Channels',
  'Shapes',
  'Arrows',
  'Annotations',
  'Fibonacci',
  'Patterns',
  'Elliott',
  'Trading',
] as const;
export type ToolGroup = (typeof TOOL_GROUPS)[number];

/** A line icon on a grid of 24 units, as the paths of an SVG. */
export interface ToolIcon {
  readonly lines: string;
  readonly dashed?: string;
  readonly shaded?: string;
  readonly dots?: readonly (readonly [x: number, y: number])[];
}

/**
 * How its points are given: with one press; by dragging or with two presses; by dragging a line and one press; with
 * three presses, of which the first two may be a drag; with a press for each; with presses until the user ends it; in
 * one go with the pointer held down.
 */
export type ToolInput = 'point' | 'twoPoints' | 'lineAndPoint' | 'threePoints' | 'pattern' | 'polyline' | 'freehand';

export interface DrawingTool {
  readonly key: ToolKey;
  readonly group: ToolGroup;
  /** Its name, and after a colon how it is used. */
  readonly title: string;
  readonly icon: ToolIcon;
  readonly input: ToolInput;
  /** Text keys of the hints shown while it draws: at first, and once the first line stands. */
  readonly hints?: readonly [first: string, afterLine?: string];
  readonly shape: DrawingShape;
  /** Of patterns. */
  readonly variant?: string;
  /** In pixels; what is lower was not meant. */
  readonly leastHeight?: number;
  /** All points of the drawing, where the user gives fewer. */
  complete?(points: readonly ChartPoint[]): readonly ChartPoint[];
}
