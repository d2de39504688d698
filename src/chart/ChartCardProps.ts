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

/** Lines that follow what is typed around the chart. */
export interface GivenLinesProps {
  /** The levels of a grid bot. */
  readonly gridLevels?: readonly number[];
  readonly extraPriceLines?: readonly ExtraPriceLine[];
  /** Makes the outer grid lines draggable. */
  readonly onGridBoundaryDrag?: (which: 'low' | 'high', price: number) => void;
}

/** All but the given lines should stay the same objects from one drawing to the next: they concern every layer. */
export interface ChartCardProps extends GivenLinesProps {
  readonly pair: PairView;
  /** Shows the pair button, and gets what was picked. */
  readonly onSelectSymbol?: (symbol: string) => void;
  /** Told at first, and after every change. */
  readonly onTfChange?: (timeframe: ChartTimeframe) => void;
  readonly fillMarkers?: readonly FillMarker[];
  readonly showPositions?: boolean;
  readonly showLiquidations?: boolean;
  readonly showDrawings?: boolean;
  /** For charts inside a form: only the pair and the timeframe can be chosen, and there are no zones. */
  readonly embedded?: boolean;
  /** Of the candles, in px; without it they take a good part of the window. */
  readonly height?: number;
  readonly initialTf?: string;
  /** Shows the practice bar under the chart; else it floats, and only in fullscreen. */
  readonly renderPaperPanel?: boolean;
  /** Without it the main one, or that of forms where the chart is `embedded`. */
  readonly slotId?: ChartSlot;
  /** False for the one of two charts whose pair is not traded: the lists of the screen are not about it. */
  readonly isTraded?: boolean;
  /** Stands in the toolbar after the replay button. */
  readonly toolbarExtra?: ReactNode;
  /** Stands under the chart in fullscreen, while nothing is replayed. */
  readonly barNyataEl?: ReactNode;
}
