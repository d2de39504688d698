import type { ScaleText } from '#charting/ScaleTexts';
import type { BarRange } from '#charting/View';

export interface ValueRange {
  readonly min: number;
  readonly max: number;
}

/** A figure on the price axis, in a box of its colour. */
export interface AxisLabel {
  value(): number;
  text(): string;
  color(): string;
  /** What can be read on the colour, if nothing else is said. */
  textColor?(): string;
}

/** What stands by a price scale beside the kit's own bars. Bars are counted from the first one that the kit holds. */
export interface ScaleContent {
  /** The values that automatic fitting keeps in sight; `bars` are the prices of the kit's own bars, if it has any here. */
  fit(range: BarRange, bars: ValueRange | null): ValueRange | null;
  paintBelowBars(g: CanvasRenderingContext2D): void;
  paintOverBars(g: CanvasRenderingContext2D): void;
  /** The same list as long as they are the same labels. */
  labels(): readonly AxisLabel[];
  texts?(): readonly ScaleText[];
}
