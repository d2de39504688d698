import type { ReactNode } from 'react';
import type { Mark } from '#charting/Marks';
import type { PriceLine } from '#charting/PriceLines';
import type { FilterOverlays } from '#engines/bots/filterOverlays';
import type { Direction, TimeframeCode } from '#records/units';

/** What every chart of a bot is made of: a pair's candles with lines and marks. */
export interface BotChartProps {
  readonly symbol: string;
  readonly exchange: string;
  readonly tf: TimeframeCode;
  /** Only `tf`, and no bar above the candles. */
  readonly isPlain?: boolean;
  /** Of the prices, in px. Each oscillator stands in a pane below them. */
  readonly height: number;
  readonly lines: readonly PriceLine[];
  /** One of the lines stands at the present price, in place of the chart's own. */
  readonly hasPriceLine?: boolean;
  readonly marks?: readonly Mark[];
  /** Prices that the fitted scale keeps in sight beside the candles. */
  readonly inSight?: readonly number[];
  /** The scale stays as it was fitted at first, until somebody presses "Auto" or the direction changes. */
  readonly isFittedOnce?: boolean;
  /** Of a bot that is being built: its prices lie on the other side when it is turned round. */
  readonly direction?: Direction;
  readonly filters?: FilterOverlays;
  /** The timeframe that the filters look at. */
  readonly filterTf?: TimeframeCode;
  /** Stands at the left of the bar. */
  readonly header?: ReactNode;
  readonly warnings?: readonly string[];
  readonly legend?: readonly LegendItem[];
  /** For screen readers, where nothing around the chart names it. */
  readonly name?: string;
}

export interface LegendItem {
  readonly label: string;
  readonly color: string;
  readonly dashed: boolean;
}
