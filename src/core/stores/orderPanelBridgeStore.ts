import { createStore } from '#base/createStore';
import type { DecimalText, Direction } from '#records/units';

/** The order in the trade mode of the order panel. */
export interface OrderPanelSummary {
  readonly pair: string;
  readonly exchange: string;
  readonly arah: Direction;
  readonly saldo: number | null;
  readonly jenis: 'Market' | 'Limit';
  readonly qty: DecimalText;
  /** Size and possible loss of the order, as on the panel's button. Empty without a size. */
  readonly ukuran: readonly string[];
  readonly lev: number;
  readonly sl: string | null;
  readonly tp: string | null;
  readonly hargaLimit: string | null;
  /** Whether the order can be sent. If not, `alasan` is the reason. */
  readonly siap: boolean;
  readonly alasan: string | null;
  readonly sedangKirim: boolean;
}

/** Actions on the order panel. All but `batal` first switch it to its trade mode. */
export interface OrderPanelActions {
  arah(direction: Direction): void;
  /** Switches between Market and Limit. */
  jenis(): void;
  /** Sets an automatic stop loss, or removes the present one. */
  sl(): void;
  tp(): void;
  /** Resets the order to a market order without stop loss and take profit. */
  batal(): void;
}

interface OrderPanelBridgeState {
  readonly ringkas: OrderPanelSummary | null;
  /** Sends the order. False if it can't be sent now. */
  readonly kirim: (() => boolean) | null;
  readonly aksi: OrderPanelActions | null;
  /** Sets a price that was dragged on the chart. False if the panel has no use for it. */
  readonly aturHarga: ((kind: 'entry' | 'sl' | 'tp', price: number) => boolean) | null;
  setRingkas(ringkas: OrderPanelSummary | null): void;
  daftarkanKirim(kirim: OrderPanelBridgeState['kirim']): void;
  daftarkanAksi(aksi: OrderPanelActions | null): void;
  daftarkanAturHarga(aturHarga: OrderPanelBridgeState['aturHarga']): void;
}

/** Lets the chart control the order panel. All fields are null while there is no panel. */
export const orderPanelBridgeStore = createStore<OrderPanelBridgeState>(
  { name: 'orderPanelBridge', perUser: true },
  (set) => ({
    ringkas: null,
    kirim: null,
    aksi: null,
    aturHarga: null,
    setRingkas: (ringkas) => set({ ringkas }),
    daftarkanKirim: (kirim) => set({ kirim }),
    daftarkanAksi: (aksi) => set({ aksi }),
    daftarkanAturHarga: (aturHarga) => set({ aturHarga }),
  }),
);

/**
 * The order panel for the chart of a pair: `useStore(orderPanelBridgeStore, panelOf(pair))`. Null while the panel is
 * about another pair.
 */
export const panelOf =
  (pair: string) =>
  (panel: OrderPanelBridgeState): OrderPanelBridgeState | null =>
    panel.ringkas?.pair === pair ? panel : null;
