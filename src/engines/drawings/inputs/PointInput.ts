import type { ChartSpace } from '#engines/ChartSpace';
import type { ChartPoint } from '#engines/drawings/Drawing';
import type { Pixel } from '#engines/drawings/DrawingShape';
import type { DrawingTool } from '#engines/drawings/DrawingTool';

/** Where the pointer is. */
export interface PointerOn extends Pixel {
  readonly space: ChartSpace;
  readonly point: ChartPoint;
  readonly isSecondClick: boolean;
  /** What is so near to another point was not meant as a new one. */
  readonly slop: number;
}

/** The points so far; none when the user has given up. */
export interface Step {
  readonly points: readonly ChartPoint[];
  readonly isWhole?: boolean;
}

export const GIVEN_UP: Step = { points: [] };

/** How presses become the points of a drawing. */
export interface PointInput {
  press(points: readonly ChartPoint[], at: PointerOn, tool: DrawingTool): Step;
  /** A pointer that was put down at `from`. */
  release?(points: readonly ChartPoint[], at: PointerOn, from: Pixel, tool: DrawingTool): Step;
  /** While it is held down. */
  move?(points: readonly ChartPoint[], at: PointerOn): readonly ChartPoint[];
  /** Backspace takes the last point back. */
  readonly hasUndo?: boolean;
  /** Where the user decides how many points there are. */
  close?(points: readonly ChartPoint[]): Step;
}
