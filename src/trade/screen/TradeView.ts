import type { PairView } from '#core/format/pairView';
import type { Direction } from '#records/units';

/** Props that the desktop and the phone layout share. */
export interface TradeView {
  readonly pair: PairView;
  /** Changes the pair of the main chart, which is the one in the address. */
  readonly showPair: (symbol: string) => void;
  /** Direction of the next order. It outlives the order panel, which is mounted again for each pair. */
  readonly dir: Direction;
  readonly setDir: (direction: Direction) => void;
  /** Both layouts show these in an `ElementPlace`. */
  readonly mainChart: HTMLElement;
  readonly orderPanel: HTMLElement;
  readonly positions: HTMLElement;
}
