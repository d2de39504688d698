import type { ChartPalette } from './ChartPalette';

/** `cross` has lines and axis labels, `dot` the labels only, `arrow` neither. */
export type CrosshairLook = 'cross' | 'dot' | 'arrow';

export interface Watermark {
  /** Its address, on our own origin: the kit's picture of the chart would fail otherwise. */
  readonly image?: string;
  readonly text?: string;
  readonly subtext?: string;
  readonly isOnDark: boolean;
}

/** How the whole chart looks and reads. */
export interface ChartLook {
  readonly palette: ChartPalette;
  readonly hasGrid: boolean;
  readonly crosshair: CrosshairLook;
  /** An IANA name, for the time axis. */
  readonly timeZone: string;
  /** Of the prices on the right scale. */
  readonly decimals: number;
  /** Empty places behind the last bar, which one can scroll into. */
  readonly room: number;
  readonly watermark: Watermark | null;
  /** Draws a line of this colour in place of candles. It can't be changed later. */
  readonly line?: string;
  /** Of charts with a line of their own at the present price: two labels there push all others about at each tick. */
  readonly hidesLastPrice?: boolean;
  /** A picture that nobody can scroll or zoom. */
  readonly isStill?: boolean;
}
