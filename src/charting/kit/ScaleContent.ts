import type { ScaleText } from '#charting/ScaleTexts';
import type { BarRange } from '#charting/View';

export interface ValueRange {
  readonly min: number;
  readonly max: number;
}

/** A value on the price axis, in a box of its colour. */
export interface AxisLabel {
  value(): number;
  text(): string;
  color(): string;
  /** By default black or white, whichever is easier to read on `color`. */
  textColor?(): string;
}

/** Content of a price scale besides the bars. Bar numbers count from the first bar that `lightweight-charts` holds. */
export interface ScaleContent {
  /** Values that automatic scaling keeps visible. `bars` is the price range of the visible bars, if there are any. */
  fit(range: BarRange, bars: ValueRange | null): ValueRange | null;
  paintBelowBars(g: CanvasRenderingContext2D): void;
  paintOverBars(g: CanvasRenderingContext2D): void;
  /** Returns the same array as long as the labels are the same. */
  labels(): readonly AxisLabel[];
  texts?(): readonly ScaleText[];
}
