import type { ReactNode } from 'react';
import type { Mark } from '#charting/Marks';
import type { PriceLine } from '#charting/PriceLines';
import type { FilterOverlays } from '#engines/bots/filterOverlays';
import type { Direction, TimeframeCode } from '#records/units';

/** Props that the charts of all bots share: a pair's candles with lines and marks. */
export interface BotChartProps {
  readonly symbol: string;
  readonly exchange: string;
  readonly tf: TimeframeCode;
  /** Hides the bar above the candles, and with it the choice of timeframe. */
  readonly isPlain?: boolean;
  /** Height of the price pane in px. Each oscillator adds a pane below it. */
  readonly height: number;
  readonly lines: readonly PriceLine[];
  /** Whether one of `lines` stands at the current price. It replaces the chart's own price line. */
  readonly hasPriceLine?: boolean;
  readonly marks?: readonly Mark[];
  /** Prices that automatic scaling keeps visible beside the candles. */
  readonly inSight?: readonly number[];
  /**
   * Fits the price scale only at first, when the bars are replaced or `direction` changes, and when the user presses
   * "Auto".
   */
  readonly isFittedOnce?: boolean;
  /** Direction of a bot that is being built. Its prices change sides with it. */
  readonly direction?: Direction;
  readonly filters?: FilterOverlays;
  /** Timeframe of the bot's entry filters. */
  readonly filterTf?: TimeframeCode;
  /** Shown at the left of the bar above the chart. */
  readonly header?: ReactNode;
  readonly warnings?: readonly string[];
  readonly legend?: readonly LegendItem[];
  /** Label for screen readers, where nothing around the chart names it. */
  readonly name?: string;
}

export interface LegendItem {
  readonly label: string;
  readonly color: string;
  readonly dashed: boolean;
}
