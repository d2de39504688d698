import type { TimeframeCode } from '#records/units';

/** The market of the chart that is drawn on. */
export interface DrawnMarket {
  readonly pair: string;
  /** Exchange whose candles the chart shows. */
  readonly exchange: string;
  readonly code: TimeframeCode;
  readonly livePrice: number | null;
}
