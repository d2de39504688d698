/** Dashed lines at fixed values, like 30 and 70 of an RSI, with their figures on the scale. */
export interface PlotLevels {
  readonly values: readonly number[];
  readonly color: string;
  /** Fills the area between the highest and the lowest level. */
  readonly shade?: string;
}

export interface PlotLook {
  readonly color: string;
  /** Colour of columns below 0. */
  readonly colorBelow?: string;
  readonly width?: 1 | 2 | 3 | 4;
  readonly dash?: 'solid' | 'dashed' | 'dotted';
  readonly decimals?: number;
  /** Labels the newest visible value on the scale. */
  readonly hasLabel?: boolean;
  readonly isVisible?: boolean;
  readonly levels?: PlotLevels;
}

export type PlotSide = 'right' | 'left' | 'own';

export interface PlotPlace {
  readonly kind: 'line' | 'steps' | 'columns';
  /** 0 is the price pane. Plots with equal numbers share a pane; larger numbers stand lower. */
  readonly pane: number;
  /** `volume`: a scale of its own along the bottom of the pane. `own`: a scale over the whole pane, without figures. */
  readonly scale?: PlotSide | 'volume';
}

/** A line or a row of columns, for example of an indicator. */
export interface Plot {
  /**
   * Sets the value of each bar by its number; NaN leaves a gap. Values of bars that a replay still hides may be
   * included, so that its steps need no new call. Call it again after changing `values`.
   */
  follow(values: ArrayLike<number>, colorAt?: (bar: number) => string): void;
  style(look: PlotLook): void;
  remove(): void;
}
