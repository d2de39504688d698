import type { PairView } from '#core/format/pairView';
import type { Direction } from '#records/units';

export interface OrderPanelProps {
  readonly pair: PairView;
  readonly dir: Direction;
  readonly setDir: (direction: Direction) => void;
  /** Timeframe of the chart beside the panel, once it is known. */
  readonly chartTf?: string;
}
