import { createStore } from '#base/createStore';
import type { DecimalText, Direction } from '#records/units';

/** The order that the panel's trade mode holds. */
export interface OrderPanelSummary {
  readonly pair: string;
  readonly exchange: string;
  readonly arah: Direction;
  readonly saldo: number | null;
  readonly jenis: 'Market' | 'Limit';
  readonly qty: DecimalText;
  /** What it trades and what it may lose, as the panel's button says it. Empty without a size. */
  readonly ukuran: readonly string[];
  readonly lev: number;
  readonly sl: string | null;
  readonly tp: string | null;
  readonly hargaLimit: string | null;
  /** Whether it can be sent, and if not, why. */
  readonly siap: boolean;
  readonly alasan: string | null;
  readonly sedangKirim: boolean;
}

/** Each of them shows the panel's trade mode first, but for `batal`. */
export interface OrderPanelActions {
  arah(direction: Direction): void;
  /** Market becomes Limit, and the other way round. */
  jenis(): void;
  /** Sets an automatic stop loss where there is none, else takes it away. */
  sl(): void;
  tp(): void;
  /** A market order without stop loss and take profit. */
  batal(): void;
}

interface OrderPanelBridgeState {
  readonly ringkas: OrderPanelSummary | null;
  /** Sends the order, and answers false when it can't be sent now. */
  readonly kirim: (() => boolean) | null;
  readonly aksi: OrderPanelActions | null;
  /** Sets a price that was dragged on the chart, and answers false when the panel has no use for it. */
  readonly aturHarga: ((kind: 'entry' | 'sl' | 'tp', price: number) => boolean) | null;
  setRingkas(ringkas: OrderPanelSummary | null): void;
  daftarkanKirim(kirim: OrderPanelBridgeState['kirim']): void;
  daftarkanAksi(aksi: OrderPanelActions | null): void;
  daftarkanAturHarga(aturHarga: OrderPanelBridgeState['aturHarga']): void;
}

/** Lets the chart drive the order panel. All is null while there is no panel. */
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
 * The panel as the chart of a pair may use it: `useStore(orderPanelBridgeStore, panelOf(pair))`. Null while it is about
 * another one.
 */
export const panelOf =
  (pair: string) =>
  (panel: OrderPanelBridgeState): OrderPanelBridgeState | null =>
    panel.ringkas?.pair === pair ? panel : null;
