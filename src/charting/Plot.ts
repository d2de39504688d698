/** Fixed values that say how to read a plot, like 30 and 70: dashed lines with their figures on the scale. */
export interface PlotLevels {
  readonly values: readonly number[];
  readonly color: string;
  /** Shades what lies between the highest and the lowest of them. */
  readonly shade?: string;
}

export interface PlotLook {
  readonly color: string;
  /** Of columns that hang down from 0. */
  readonly colorBelow?: string;
  readonly width?: 1 | 2 | 3 | 4;
  readonly dash?: 'solid' | 'dashed' | 'dotted';
  readonly decimals?: number;
  /** Writes the newest value in sight on the scale. */
  readonly hasLabel?: boolean;
  readonly isVisible?: boolean;
  readonly levels?: PlotLevels;
}

export type PlotSide = 'right' | 'left' | 'own';

export interface PlotPlace {
  readonly kind: 'line' | 'steps' | 'columns';
  /** 0 is the price pane. Equal numbers share a pane, larger ones stand lower. */
  readonly pane: number;
  /** `volume`: a scale of its own along the bottom of the pane. `own`: one across the pane, without figures. */
  readonly scale?: PlotSide | 'volume';
}

/** One line or row of columns, like an indicator's. */
export interface Plot {
  /**
   * A value for each bar, by its number; NaN leaves a gap. What a replay still hides may stand there too, so that a step
   * of it asks for nothing. After a change of the values it wants to be called again.
   */
  follow(values: ArrayLike<number>, colorAt?: (bar: number) => string): void;
  style(look: PlotLook): void;
  remove(): void;
}
