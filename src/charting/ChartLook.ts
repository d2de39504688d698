import type { ChartPalette } from './ChartPalette';

/** `cross` shows lines and axis labels, `dot` only the labels, `arrow` neither. */
export type CrosshairLook = 'cross' | 'dot' | 'arrow';

export interface Watermark {
  /** URL on our own origin. With an image from elsewhere `picture` would fail. */
  readonly image?: string;
  readonly text?: string;
  readonly subtext?: string;
  readonly isOnDark: boolean;
}

export interface ChartLook {
  readonly palette: ChartPalette;
  readonly hasGrid: boolean;
  readonly crosshair: CrosshairLook;
  /** IANA name of the zone for the time axis. Null for bars of whole days, which have their date in UTC. */
  readonly timeZone: string | null;
  /** Decimals of the prices on the right scale. */
  readonly decimals: number;
  /** Number of empty places after the last bar, into which users can scroll. */
  readonly room: number;
  readonly watermark: Watermark | null;
  /** Draws closing prices as a line of this colour instead of candles. Can't be changed later. */
  readonly line?: string;
  /** For charts with their own line at the current price: two labels there would push the others about at each tick. */
  readonly hidesLastPrice?: boolean;
  /** Turns scrolling and zooming off. */
  readonly isStill?: boolean;
  /** For charts in the middle of a page: a finger that moves up or down scrolls the page. */
  readonly isInPage?: boolean;
}
