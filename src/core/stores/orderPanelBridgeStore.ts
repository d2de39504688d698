import { createStore } from '#base/createStore';
import type { DecimalText, Direction } from '#records/units';

/** The order in the trade mode of the order panel. */
export interface OrderPanelSummary {
  readonly pair: string;
  readonly exchange: string;
  readonly direction: Direction;
  readonly balance: number | null;
  readonly type: 'Market' | 'Limit';
  readonly qty: DecimalText;
  /** Size and possible loss of the order, as on the panel's button. Empty without a size. */
  readonly size: readonly string[];
  readonly lev: number;
  readonly sl: string | null;
  readonly tp: string | null;
  readonly limitPrice: string | null;
  /** Whether the order can be sent. If not, `reason` says why. */
  readonly isReady: boolean;
  readonly reason: string | null;
  /** Warnings of the panel's question, which the chart's order bar doesn't ask. Can be empty. */
  readonly warning: string;
  readonly isSending: boolean;
}

/** Actions on the order panel. All but `reset` first switch it to its trade mode. */
export interface OrderPanelActions {
  direction(direction: Direction): void;
  /** Switches between Market and Limit. */
  type(): void;
  /** Sets an automatic stop loss, or removes the present one. */
  sl(): void;
  tp(): void;
  /** Resets the order to a market order without stop loss and take profit. */
  reset(): void;
}

interface OrderPanelBridgeState {
  readonly summary: OrderPanelSummary | null;
  /** Sends the order. False if it can't be sent now. */
  readonly send: (() => boolean) | null;
  readonly actions: OrderPanelActions | null;
  /** Sets a price that was dragged on the chart. False if the panel has no use for it. */
  readonly setPrice: ((kind: 'entry' | 'sl' | 'tp', price: number) => boolean) | null;
  setSummary(summary: OrderPanelSummary | null): void;
  registerSend(send: OrderPanelBridgeState['send']): void;
  registerActions(actions: OrderPanelActions | null): void;
  registerSetPrice(setPrice: OrderPanelBridgeState['setPrice']): void;
}

/** Lets the chart control the order panel. All fields are null while there is no panel. */
export const orderPanelBridgeStore = createStore<OrderPanelBridgeState>(
  { name: 'orderPanelBridge', perUser: true },
  (set) => ({
    summary: null,
    send: null,
    actions: null,
    setPrice: null,
    setSummary: (summary) => set({ summary }),
    registerSend: (send) => set({ send }),
    registerActions: (actions) => set({ actions }),
    registerSetPrice: (setPrice) => set({ setPrice }),
  }),
);

/**
 * The order panel for the chart of a pair: `useStore(orderPanelBridgeStore, panelOf(pair))`. Null while the panel is
 * about another pair.
 */
export const panelOf =
  (pair: string) =>
  (panel: OrderPanelBridgeState): OrderPanelBridgeState | null =>
    panel.summary?.pair === pair ? panel : null;
