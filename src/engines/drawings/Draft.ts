import type { ChartPoint } from './Drawing';
import type { DrawingTool } from './DrawingTool';

/** What is being drawn. */
export interface Draft {
  readonly tool: DrawingTool;
  /** Those that have been given. */
  readonly points: readonly ChartPoint[];
  /** The pointer, in pixels of the price area. */
  readonly at: { readonly x: number; readonly y: number };
}
