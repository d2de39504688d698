import { createStore } from '#base/createStore';
import {
  isAheadOf,
  newPracticeSession,
  type PracticeSession,
  syncPracticeSession,
} from '#engines/practice/PracticeSession';
import {
  newPracticeAccount,
  PRACTICE_START_BALANCE,
  type PracticeAccount,
  type PracticeConfig,
  type PracticeOrder,
  type PracticeResult,
  refuse,
} from '#engines/practice/practiceAccount';
import { applyPracticeCommand, type PracticeCommand } from '#engines/practice/practiceCommands';
import type { Candle } from '#records/market';

interface OrderSettings {
  /** Notional of a new position, if it is sized by notional. */
  readonly nominal: number;
  /** Loss at the stop loss, if the position is sized by risk. */
  readonly risiko: number;
  readonly leverage: number;
  readonly modeQty: 'nominal' | 'risiko';
  readonly tipeOrder: PracticeOrder['type'];
}

interface ScreenPoint {
  readonly x: number;
  readonly y: number;
}

interface Session extends Omit<PracticeSession, 'akun'> {
  readonly akun: PracticeAccount | null;
  /**
   * The account has already seen the chart's time on coarser candles. It waits until the chart has caught up, and so
   * does its price.
   */
  readonly isAhead: boolean;
}

const NO_SESSION: Session = { ...newPracticeSession(newPracticeAccount(), -1), akun: null, isAhead: false };

/** Prices of an order that is not placed yet, shown as lines on the chart. */
interface Drafts {
  readonly draftSl: number | null;
  readonly draftTp: number | null;
  readonly draftEntry: number | null;
}

const NO_DRAFTS: Drafts = { draftSl: null, draftTp: null, draftEntry: null };

type Price = number | null;
type OrderCommand = Omit<Extract<PracticeCommand, { jenis: 'order' }>, 'jenis'>;

interface PracticeState extends OrderSettings, Session, Drafts {
  /** Balance of the wallet. A session starts with it, and adds its result at the end. */
  readonly saldo: number;
  readonly saldoAwalSesi: number;
  /** For future sessions. A running one keeps its own. */
  readonly config: PracticeConfig;
  /** Number of trades in all finished sessions since the wallet was reset. */
  readonly totalTrade: number;
  /** Price at the replay's cursor; 0 if there is none. */
  readonly hargaCursor: number;
  /** Where the user has put the floating practice bar. */
  readonly posBar: ScreenPoint | null;

  setSetelan(settings: Partial<OrderSettings>): void;
  setPosBar(position: ScreenPoint | null): void;
  setHargaCursor(price: number): void;
  /** Null clears a price; a missing one stays. */
  setDraft(drafts: { readonly sl?: Price; readonly tp?: Price; readonly entry?: Price }): void;
  setConfig(config: Partial<PracticeConfig>): void;

  mulaiSesi(bar: number): void;
  /** Adds the session's result to the wallet. The result of a position that is still open is lost. */
  akhiriSesi(): void;
  resetDompet(amount?: number): void;
  /**
   * Moves the account to the cursor: forward bar by bar, back by undoing what came later. New candles have to come in
   * the same call as the cursor on them.
   */
  syncCursor(cursor: number, candles: readonly Candle[]): void;

  order(request: OrderCommand): PracticeResult;
  tutup(bar: number, harga: number): PracticeResult;
  tutupSebagian(bar: number, porsi: number, harga: number): PracticeResult;
  batal(bar: number, orderId: string): PracticeResult;
  geserOrder(bar: number, orderId: string, harga: number, hargaSekarang: number): PracticeResult;
  setSlTpOrder(bar: number, orderId: string, sl: Price, tp: Price): PracticeResult;
  setSlTp(bar: number, sl: Price, tp: Price, harga: number): PracticeResult;
}

/** The fields that survive a reload. They are also sent to the user's other devices in this form. */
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
}: PracticeState): Partial<PracticeState> => ({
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

/** Storage key of the practice account. */
export const PRACTICE_KEY = 'corvane-paper-replay';

/** Practice trading: the wallet, and the account of the session that trades during a replay. */
export const practiceStore = createStore<PracticeState>(
  { name: PRACTICE_KEY, keep: 'local', pick: keptFields, perUser: true },
  (set, get) => {
    /** Runs a command. The engine changes the account in place, so listeners get a new record. */
    function act(command: PracticeCommand): PracticeResult {
      const { akun, perintah, barTerproses } = get();
      if (!akun) return refuse('replayPaper.tolakTanpaSesi');
      const now = { ...command, bar: Math.max(command.bar, barTerproses) };
      const result = applyPracticeCommand(akun, now);
      if (result.ok) set({ akun: { ...akun }, perintah: [...perintah, now] });
      return result;
    }

    /** Reads the stored wallet again, since sessions in other tabs use it too. */
    const readWallet = () =>
      practiceStore.readCopyAgain(({ saldo = get().saldo, totalTrade = get().totalTrade }) => ({ saldo, totalTrade }));

    return {
      ...NO_SESSION,
      ...NO_DRAFTS,
      saldo: PRACTICE_START_BALANCE,
      saldoAwalSesi: PRACTICE_START_BALANCE,
      config: newPracticeAccount().config,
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
        const { hargaCursor, isAhead } = get();
        if (price !== hargaCursor && !(isAhead && price > 0)) set({ hargaCursor: price });
      },
      setDraft: (drafts) =>
        set(({ draftSl, draftTp, draftEntry }) => {
          const { sl = draftSl, tp = draftTp, entry = draftEntry } = drafts;
          return { draftSl: sl, draftTp: tp, draftEntry: entry };
        }),
      setConfig: (changes) => set(({ config }) => ({ config: { ...config, ...changes } })),

      mulaiSesi(bar) {
        readWallet();
        set(({ saldo, config }) => ({
          ...NO_SESSION,
          ...NO_DRAFTS,
          ...newPracticeSession(newPracticeAccount({ ...config, saldoAwal: saldo }), bar),
          saldoAwalSesi: saldo,
        }));
      },
      akhiriSesi() {
        const { akun, saldoAwalSesi } = get();
        if (!akun) return;
        readWallet();
        set(({ saldo, totalTrade }) => ({
          ...NO_SESSION,
          saldo: Math.max(0, akun.saldo + (saldo - saldoAwalSesi)),
          totalTrade: totalTrade + akun.trades.length,
        }));
      },
      resetDompet(amount = PRACTICE_START_BALANCE) {
        const saldo = amount > 0 ? amount : PRACTICE_START_BALANCE;
        readWallet();
        set({ ...NO_SESSION, saldo, saldoAwalSesi: saldo, totalTrade: 0 });
      },
      syncCursor(cursor, candles) {
        const { akun, perintah, barTerproses, leg, finishedLegs, candles: before } = get();
        if (!akun || candles.length === 0) return;
        const bar = Math.min(cursor, candles.length - 1);
        const session = { akun, perintah, barTerproses, leg, finishedLegs, candles: before };
        const next = syncPracticeSession(session, bar, candles);
        const isAhead = isAheadOf(next, bar);
        const price = isAhead ? next.leg.harga : candles[bar]?.close;
        set({ ...next, isAhead, hargaCursor: price ?? 0 });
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
