import type { ChartTimeframe } from '#charting/chartTimeframes';
import type { PairView } from '#core/format/pairView';
import type { ChartSlot } from '#core/stores/replayStore';
import type { Direction } from '#records/units';

/** What both layouts of the trade screen show. */
export interface TradeView {
  readonly pair: PairView;
  /** Changes the pair of the main chart, which is the one in the address. */
  readonly showPair: (symbol: string) => void;
  /** It outlives the order panel, which is built anew for each pair. */
  readonly dir: Direction;
  readonly setDir: (direction: Direction) => void;
  readonly setChartTf: (slot: ChartSlot, timeframe: ChartTimeframe) => void;
  /** These two go into the layout's `ElementPlace`. */
  readonly orderPanel: HTMLElement;
  readonly positions: HTMLElement;
}
