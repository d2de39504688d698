import { createStore } from '#base/createStore';
import { lastBarAt } from '#engines/lastBarAt';
import {
  newPaperAccount,
  PAPER_START_BALANCE,
  type PaperAccount,
  type PaperConfig,
  type PaperOrder,
  type PaperResult,
  refuse,
} from '#engines/practice/paperAccount';
import {
  applyPaperCommand,
  type PaperCommand,
  rebuildPaperAccount,
  resumePaperAccount,
} from '#engines/practice/paperCommands';
import { processPaperBars } from '#engines/practice/processPaperBar';
import { withOtherBars } from '#engines/practice/withOtherBars';
import type { Candle } from '#records/market';

/** What the user chose in the order form. */
interface OrderSettings {
  /** Worth of a new position, when sized by worth. */
  readonly nominal: number;
  /** What its stop loss may cost, when sized by risk. */
  readonly risiko: number;
  readonly leverage: number;
  readonly modeQty: 'nominal' | 'risiko';
  readonly tipeOrder: PaperOrder['type'];
}

interface ScreenPoint {
  readonly x: number;
  readonly y: number;
}

/** The account as it was when the replay went over to other candles. What happened before can't be played again on these. */
interface CarriedAccount {
  readonly akun: PaperAccount;
  readonly bar: number;
  /** How many commands had been given by then. */
  readonly commands: number;
}

interface Session {
  readonly akun: PaperAccount | null;
  readonly perintah: readonly PaperCommand[];
  /** The last bar that the account has seen. */
  readonly barTerproses: number;
  /** Oldest first. */
  readonly carried: readonly CarriedAccount[];
}

const NO_SESSION: Session = { akun: null, perintah: [], barTerproses: -1, carried: [] };

/** Prices of an order that is not placed yet, as lines on the chart. */
interface Drafts {
  readonly draftSl: number | null;
  readonly draftTp: number | null;
  readonly draftEntry: number | null;
}

const NO_DRAFTS: Drafts = { draftSl: null, draftTp: null, draftEntry: null };

type Price = number | null;
type OrderCommand = Omit<Extract<PaperCommand, { jenis: 'order' }>, 'jenis'>;

interface PaperState extends OrderSettings, Session, Drafts {
  /** The wallet. A session begins with it and hands back what is left. */
  readonly saldo: number;
  readonly saldoAwalSesi: number;
  /** For sessions to come; a running one keeps its own. */
  readonly config: PaperConfig;
  /** Trades of all finished sessions since the wallet was reset. */
  readonly totalTrade: number;
  /** The price at the replay's cursor; 0 when there is none. */
  readonly hargaCursor: number;
  /** Where the user put the floating practice bar. */
  readonly posBar: ScreenPoint | null;

  setSetelan(settings: Partial<OrderSettings>): void;
  setPosBar(position: ScreenPoint | null): void;
  setHargaCursor(price: number): void;
  /** Null clears a draft; one that is not given stays. */
  setDraft(drafts: { readonly sl?: Price; readonly tp?: Price; readonly entry?: Price }): void;
  setConfig(config: Partial<PaperConfig>): void;

  mulaiSesi(bar: number): void;
  /** An open position is dropped without its result. */
  akhiriSesi(): void;
  resetDompet(amount?: number): void;
  /** Brings the account to the cursor: forward bar by bar, back by undoing what came later. */
  syncCursor(cursor: number, candles: readonly Candle[]): void;
  /**
   * Takes the session along when the replay goes over to other candles: another timeframe, or another chart. To be called
   * before anybody sees the new cursor, or `syncCursor` would take it for a bar of the old candles.
   */
  changeCandles(from: readonly Candle[], to: readonly Candle[], cursor: number): void;

  order(request: OrderCommand): PaperResult;
  tutup(bar: number, harga: number): PaperResult;
  tutupSebagian(bar: number, porsi: number, harga: number): PaperResult;
  batal(bar: number, orderId: string): PaperResult;
  geserOrder(bar: number, orderId: string, harga: number, hargaSekarang: number): PaperResult;
  setSlTpOrder(bar: number, orderId: string, sl: Price, tp: Price): PaperResult;
  setSlTp(bar: number, sl: Price, tp: Price, harga: number): PaperResult;
}

/** What outlives a reload. It also travels to the user's other devices, in this form. */
const keptFields = ({
  saldo,
  config,
  totalTrade,
  posBar,
  nominal,
  risiko,
  leverage,
  modeQty,
  tipeOrder,
}: PaperState): Partial<PaperState> => ({
  saldo,
  config,
  totalTrade,
  posBar,
  nominal,
  risiko,
  leverage,
  modeQty,
  tipeOrder,
});

/** Practice trading: the wallet, and the account of the session that trades along with a replay. */
export const paperStore = createStore<PaperState>(
  { name: 'corvane-paper-replay', keep: 'local', pick: keptFields, perUser: true },
  (set, get) => {
    /** The engine changes the account in place, so those who watch it are given a new record. */
    function act(command: PaperCommand): PaperResult {
      const { akun, perintah } = get();
      if (!akun) return refuse('Sesi latihan belum jalan.');
      const result = applyPaperCommand(akun, command);
      if (result.ok) set({ akun: { ...akun }, perintah: [...perintah, command] });
      return result;
    }

    function goForward(akun: PaperAccount, cursor: number, candles: readonly Candle[]): void {
      processPaperBars(akun, candles, get().barTerproses, cursor);
      set({ akun: { ...akun }, barTerproses: cursor });
    }

    function goBack({ config }: PaperAccount, cursor: number, candles: readonly Candle[]): void {
      const perintah = get().perintah.filter(({ bar }) => bar <= cursor);
      const carried = get().carried.filter(({ bar }) => bar <= cursor);
      const start = carried.at(-1);
      if (start) {
        const akun = structuredClone(start.akun);
        resumePaperAccount(akun, start.bar, perintah.slice(start.commands), candles, cursor);
        set({ akun, barTerproses: cursor, perintah, carried });
      } else {
        set({ ...rebuildPaperAccount(get().saldoAwalSesi, config, perintah, candles, cursor), perintah, carried });
      }
    }

    return {
      ...NO_SESSION,
      ...NO_DRAFTS,
      saldo: PAPER_START_BALANCE,
      saldoAwalSesi: PAPER_START_BALANCE,
      config: newPaperAccount().config,
      totalTrade: 0,
      hargaCursor: 0,
      posBar: null,
      nominal: 100,
      risiko: 50,
      leverage: 10,
      modeQty: 'nominal',
      tipeOrder: 'market',

      setSetelan: (settings) => set(settings),
      setPosBar: (posBar) => set({ posBar }),
      setHargaCursor(price) {
        if (price !== get().hargaCursor) set({ hargaCursor: price });
      },
      setDraft: (drafts) =>
        set(({ draftSl, draftTp, draftEntry }) => {
          const { sl = draftSl, tp = draftTp, entry = draftEntry } = drafts;
          return { draftSl: sl, draftTp: tp, draftEntry: entry };
        }),
      setConfig: (changes) => set(({ config }) => ({ config: { ...config, ...changes } })),

      mulaiSesi: (bar) =>
        set(({ saldo, config }) => ({
          ...NO_SESSION,
          ...NO_DRAFTS,
          akun: newPaperAccount({ ...config, saldoAwal: saldo }),
          saldoAwalSesi: saldo,
          barTerproses: bar,
        })),
      akhiriSesi() {
        const { akun, totalTrade } = get();
        if (akun) set({ ...NO_SESSION, saldo: akun.saldo, totalTrade: totalTrade + akun.trades.length });
      },
      resetDompet(amount = PAPER_START_BALANCE) {
        const saldo = amount > 0 ? amount : PAPER_START_BALANCE;
        set({ ...NO_SESSION, saldo, saldoAwalSesi: saldo, totalTrade: 0 });
      },
      syncCursor(cursor, candles) {
        const { akun, barTerproses } = get();
        const last = Math.min(cursor, candles.length - 1);
        if (!akun || candles.length === 0) return;
        if (last > barTerproses) goForward(akun, last, candles);
        else if (cursor < barTerproses) goBack(akun, last, candles);
      },
      changeCandles(from, to, cursor) {
        const { akun, perintah, carried } = get();
        if (!akun || to.length === 0) return;
        const barIn = (bar: number) => {
          const time = from[bar]?.time ?? Number.POSITIVE_INFINITY;
          return Math.max(0, Math.min(lastBarAt(to, time), cursor));
        };
        const earlier = carried.map((kept) => ({
          ...kept,
          akun: withOtherBars(kept.akun, barIn),
          bar: barIn(kept.bar),
        }));
        set({
          akun: withOtherBars(akun, barIn),
          perintah: perintah.map((command) => ({ ...command, bar: barIn(command.bar) })),
          barTerproses: cursor,
          carried: [...earlier, { akun: withOtherBars(akun, barIn), bar: cursor, commands: perintah.length }],
        });
      },

      order: (request) => act({ jenis: 'order', ...request }),
      tutup: (bar, harga) => act({ jenis: 'tutup', bar, harga }),
      tutupSebagian: (bar, porsi, harga) => act({ jenis: 'tutupSebagian', bar, porsi, harga }),
      batal: (bar, orderId) => act({ jenis: 'batal', bar, orderId }),
      geserOrder: (bar, orderId, harga, hargaSekarang) =>
        act({ jenis: 'geserOrder', bar, orderId, harga, hargaSekarang }),
      setSlTpOrder: (bar, orderId, sl, tp) => act({ jenis: 'sltpOrder', bar, orderId, sl, tp }),
      setSlTp: (bar, sl, tp, harga) => act({ jenis: 'sltp', bar, sl, tp, harga }),
    };
  },
);
