import type { ReactNode } from 'react';
import type { ChartTimeframe } from '#charting/chartTimeframes';
import type { PairView } from '#core/format/pairView';
import type { ChartSlot } from '#core/stores/replayStore';
import type { TradeSide, UnixSeconds } from '#records/units';

export interface ExtraPriceLine {
  readonly price: number;
  readonly color: string;
  readonly width?: 1 | 2 | 3 | 4;
  readonly dashed?: boolean;
  readonly axisLabel?: boolean;
  readonly title?: string;
}

export interface FillMarker {
  readonly time: UnixSeconds;
  readonly side: TradeSide;
}

/** Lines that change while the user types beside the chart. */
export interface GivenLinesProps {
  /** Levels of a grid bot. */
  readonly gridLevels?: readonly number[];
  readonly extraPriceLines?: readonly ExtraPriceLine[];
  /** Makes the outer grid lines draggable. */
  readonly onGridBoundaryDrag?: (which: 'low' | 'high', price: number) => void;
}

/** Except for the given lines, props should stay the same objects between renders: every layer depends on them. */
export interface ChartCardProps extends GivenLinesProps {
  readonly pair: PairView;
  /** Shows the pair button. Called with the picked pair. */
  readonly onSelectSymbol?: (symbol: string) => void;
  /** Called at first and after every change. */
  readonly onTfChange?: (timeframe: ChartTimeframe) => void;
  readonly fillMarkers?: readonly FillMarker[];
  readonly showPositions?: boolean;
  readonly showLiquidations?: boolean;
  readonly showDrawings?: boolean;
  /** For charts in a form: only pair and timeframe can be chosen, and there are no zones. */
  readonly embedded?: boolean;
  /** Height of the candles in px. By default they take a large part of the window. */
  readonly height?: number;
  readonly initialTf?: string;
  /** False shows the practice bar only in fullscreen, where it floats. Otherwise it is under the chart. */
  readonly renderPracticePanel?: boolean;
  /** By default the main chart, or the one for forms if `embedded`. */
  readonly slotId?: ChartSlot;
  /** False for the one of two charts whose pair is not traded: lists on the screen don't change its timeframe. */
  readonly isTraded?: boolean;
  /** Stands in the toolbar after the replay button. */
  readonly toolbarExtra?: ReactNode;
  /** Stands under the chart in fullscreen, while nothing is replayed. */
  readonly barNyataEl?: ReactNode;
}
