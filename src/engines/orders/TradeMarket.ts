import type { OrderTerms } from './OrderTerms';

/** Everything that an order depends on besides the form. */
export interface TradeMarket {
  readonly pair: string;
  readonly terms: OrderTerms;
  /** 0 while unknown. */
  readonly livePrice: number;
  /** ATR of the pair; null while unknown. */
  readonly range: number | null;
  /** Price farthest from the stop at which the order may open, if that is not its entry. */
  readonly farthest?: number;
  /** Largest part of the balance that the order may use as margin; by default all of it, less the fees. */
  readonly mostShare?: number;
  /** Timeframe of the chart beside the panel. */
  readonly tf?: string;
}
