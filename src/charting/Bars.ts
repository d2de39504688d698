import type { Stop } from '#base/Stop';
import type { Candle } from '#records/market';

export type BarsOrigin = 'live' | 'replay' | 'following';

export type BarsChange =
  /** Another list: pair, timeframe, source. */
  | { readonly kind: 'replaced' }
  /** So many were put in front; all others have moved up. */
  | { readonly kind: 'older'; readonly count: number }
  /** From this bar on they are new or have other prices; `added` of them are new. A tick: the last one, none added. */
  | { readonly kind: 'newer'; readonly from: number; readonly added: number }
  /** The same history, seen up to another bar. */
  | { readonly kind: 'cursor'; readonly from: number; readonly to: number };

/** The bars of a chart, counted from the first one of the whole history. */
export interface Bars {
  readonly origin: BarsOrigin;
  /** What has happened so far, oldest first. Another list after every change. */
  readonly list: readonly Candle[];
  /** The same with what a replay still hides: only for figures in which no bar depends on a later one. */
  readonly whole: readonly Candle[];
  /** Seconds from one bar to the next. */
  readonly interval: number;
  onChange(hear: (change: BarsChange) => void): Stop;
  /**
   * Takes the chart over, from its first bars on until it is closed. The one before goes on in the background, as live
   * bars do while anything else has the chart. `interval` is for lists too short to tell it.
   */
  open(origin: BarsOrigin, interval?: number): BarSource;
}

export interface BarSource {
  /** Hands over all bars, of which the first `count` have happened. */
  show(list: readonly Candle[], count?: number): void;
  /** The newest bar, changed or new. */
  put(bar: Candle): void;
  close(): void;
}
