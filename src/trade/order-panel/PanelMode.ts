import type { ComponentType } from 'react';
import type { ORDER_MODES } from '#core/choices/orderModes';
import type { OrderPanelProps } from './PanelProps';
import type { PlaceOrder } from './trade/usePlaceOrder';
import type { TradeDesk } from './trade/useTradeDesk';

export type PanelModeId = (typeof ORDER_MODES)[number]['id'];

/** Props of every mode of the order panel. */
export interface PanelModeProps extends OrderPanelProps {
  /** Hidden modes keep their state. */
  readonly isShown: boolean;
  /** The trade mode's form. All modes use its risk, leverage, balance and market. */
  readonly desk: TradeDesk;
  readonly placing: PlaceOrder;
  readonly setMode: (mode: PanelModeId) => void;
  /** Scrolls the page to the panel, after something elsewhere has filled it in. */
  readonly bringIntoView: () => void;
}

export interface PanelMode {
  readonly id: PanelModeId;
  readonly Body: ComponentType<PanelModeProps>;
}
