import type { ChartPoint } from './Drawing';
import type { DrawingTool } from './DrawingTool';

/** A drawing in progress. */
export interface Draft {
  readonly tool: DrawingTool;
  readonly points: readonly ChartPoint[];
  /** Position of the pointer, in pixels of the price area. */
  readonly at: { readonly x: number; readonly y: number };
}
