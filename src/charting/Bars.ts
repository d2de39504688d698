import type { Stop } from '#base/Stop';
import type { Candle } from '#records/market';

export type BarsOrigin = 'live' | 'replay' | 'following';

export type BarsChange =
  /** A different list, for example of another pair or timeframe. */
  | { readonly kind: 'replaced' }
  /** `count` older bars were put in front, so the numbers of all others went up. */
  | { readonly kind: 'older'; readonly count: number }
  /** Bars from number `from` on are new or changed; `added` are new. A tick changes the last one and adds none. */
  | { readonly kind: 'newer'; readonly from: number; readonly added: number }
  /** A replay shows `to` instead of `from` bars of the same history. */
  | { readonly kind: 'cursor'; readonly from: number; readonly to: number };

/** The bars of a chart, numbered from the oldest loaded one. */
export interface Bars {
  readonly origin: BarsOrigin;
  /** Bars up to the present, or up to the cursor of a replay. Oldest first, a new array after every change. */
  readonly list: readonly Candle[];
  /** `list` with the bars that a replay still hides. Only for figures of a bar that depend on no later bar. */
  readonly whole: readonly Candle[];
  /** Seconds from one bar to the next. */
  readonly interval: number;
  onChange(listener: (change: BarsChange) => void): Stop;
  /**
   * Adds a source of bars. It has the chart from its first bars until `close`, a live one only while no other has it.
   * Sources without the chart go on receiving bars. `interval` is used while there are fewer than two bars.
   */
  open(origin: BarsOrigin, interval?: number): BarSource;
}

export interface BarSource {
  /** Replaces all bars. The first `count` of them have happened; by default all. */
  show(list: readonly Candle[], count?: number): void;
  /** Changes the newest bar or adds one. Older bars are ignored. */
  put(bar: Candle): void;
  close(): void;
}
