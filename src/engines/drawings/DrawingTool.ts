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

/** A line icon on a grid of 24 units, as SVG paths. */
export interface ToolIcon {
  readonly lines: string;
  readonly dashed?: string;
  readonly shaded?: string;
  readonly dots?: readonly (readonly [x: number, y: number])[];
}

/**
 * How the user gives the points. `point`: one press. `twoPoints`: a drag, or two presses. `lineAndPoint`: a drag, then
 * a press. `threePoints`: three presses, of which the first two can be one drag. `pattern`: a press for each point.
 * `polyline`: presses until the user ends it. `freehand`: one stroke with the pointer held down.
 */
export type ToolInput = 'point' | 'twoPoints' | 'lineAndPoint' | 'threePoints' | 'pattern' | 'polyline' | 'freehand';

export interface DrawingTool {
  readonly key: ToolKey;
  readonly group: ToolGroup;
  /** Name, and after a colon how to use it. */
  readonly title: string;
  readonly icon: ToolIcon;
  readonly input: ToolInput;
  /** Text keys of the hints shown while drawing: at first, and after the first line. */
  readonly hints?: readonly [first: string, afterLine?: string];
  readonly shape: DrawingShape;
  /** For patterns only. */
  readonly variant?: string;
  /** In pixels. A lower drawing is dropped as unintended. */
  readonly leastHeight?: number;
  /** Calculates all points of the drawing if the user gives fewer. */
  complete?(points: readonly ChartPoint[]): readonly ChartPoint[];
}
