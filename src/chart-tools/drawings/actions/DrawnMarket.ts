import type { TimeframeCode } from '#records/units';

/** What a chart knows of the pair that is drawn on. */
export interface DrawnMarket {
  readonly pair: string;
  /** Whose candles the chart shows. */
  readonly exchange: string;
  /** Where the pair itself is from. */
  readonly pairExchange: string | undefined;
  readonly code: TimeframeCode;
  readonly livePrice: number | null;
}
