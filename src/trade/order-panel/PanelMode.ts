import type { ComponentType } from 'react';
import type { ORDER_MODES } from '#core/choices/orderModes';
import type { OrderPanelProps } from './PanelProps';
import type { PlaceOrder } from './trade/usePlaceOrder';
import type { TradeDesk } from './trade/useTradeDesk';

export type PanelModeId = (typeof ORDER_MODES)[number]['id'];

/** What every mode of the order panel works with. */
export interface PanelModeProps extends OrderPanelProps {
  /** Others stay as they are, out of sight. */
  readonly isShown: boolean;
  /** The trade mode's form: its risk, leverage, balance and market serve all modes. */
  readonly desk: TradeDesk;
  readonly placing: PlaceOrder;
  readonly setMode: (mode: PanelModeId) => void;
  /** Scrolls the page to the panel, where something from elsewhere was just filled in. */
  readonly bringIntoView: () => void;
}

export interface PanelMode {
  readonly id: PanelModeId;
  readonly Body: ComponentType<PanelModeProps>;
}
