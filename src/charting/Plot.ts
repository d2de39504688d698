import type { UnixSeconds } from '#records/units';

export interface Point {
  readonly time: UnixSeconds;
  readonly value: number;
  readonly color?: string;
}

export interface PlotLook {
  readonly color: string;
  readonly width?: 1 | 2 | 3 | 4;
  readonly dash?: 'solid' | 'dashed' | 'dotted';
  readonly decimals?: number;
  readonly hasLabel?: boolean;
  readonly isVisible?: boolean;
}

export interface PlotPlace {
  readonly kind: 'line' | 'steps' | 'columns';
  /** 0 is the price pane. Equal numbers share a pane, larger ones stand lower. */
  readonly pane: number;
  /** `volume`: a scale of its own along the bottom of the pane. */
  readonly scale?: 'right' | 'left' | 'volume';
}

/** One line or row of columns, like an indicator's. */
export interface Plot {
  /** All points, oldest first; the host shows those of the bars in the window. */
  show(points: readonly Point[]): void;
  /** The newest point, changed or new. */
  put(point: Point): void;
  style(look: PlotLook): void;
  remove(): void;
}
