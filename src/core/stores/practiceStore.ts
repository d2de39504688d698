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

interface Session extends Omit<PracticeSession, 'account'> {
  readonly account: PracticeAccount | null;
  /**
   * The account has already seen the chart's time on coarser candles. It waits until the chart has caught up, and so
   * does its price.
   */
  readonly isAhead: boolean;
}

const NO_SESSION: Session = { ...newPracticeSession(newPracticeAccount(), -1), account: null, isAhead: false };

/** Prices of an order that is not placed yet, shown as lines on the chart. */
interface Drafts {
  readonly draftSl: number | null;
  readonly draftTp: number | null;
  readonly draftEntry: number | null;
}

const NO_DRAFTS: Drafts = { draftSl: null, draftTp: null, draftEntry: null };

type Price = number | null;
type OrderCommand = Omit<Extract<PracticeCommand, { kind: 'order' }>, 'kind'>;

interface PracticeState extends OrderSettings, Session, Drafts {
  /** Balance of the wallet. A session starts with it, and adds its result at the end. */
  readonly saldo: number;
  readonly startBalance: number;
  /** For future sessions. A running one keeps its own. */
  readonly config: PracticeConfig;
  /** Number of trades in all finished sessions since the wallet was reset. */
  readonly totalTrade: number;
  /** Price at the replay's cursor; 0 if there is none. */
  readonly cursorPrice: number;
  /** Where the user has put the floating practice bar. */
  readonly posBar: ScreenPoint | null;

  setOrderSettings(settings: Partial<OrderSettings>): void;
  setPosBar(position: ScreenPoint | null): void;
  setCursorPrice(price: number): void;
  /** Null clears a price; a missing one stays. */
  setDraft(drafts: { readonly sl?: Price; readonly tp?: Price; readonly entry?: Price }): void;
  setConfig(config: Partial<PracticeConfig>): void;

  startSession(bar: number): void;
  /** Adds the session's result to the wallet. The result of a position that is still open is lost. */
  endSession(): void;
  resetWallet(amount?: number): void;
  /**
   * Moves the account to the cursor: forward bar by bar, back by undoing what came later. New candles have to come in
   * the same call as the cursor on them.
   */
  syncCursor(cursor: number, candles: readonly Candle[]): void;

  order(request: OrderCommand): PracticeResult;
  close(bar: number, marketPrice: number): PracticeResult;
  closePart(bar: number, portion: number, marketPrice: number): PracticeResult;
  cancel(bar: number, orderId: string): PracticeResult;
  moveOrder(bar: number, orderId: string, price: number, marketPrice: number): PracticeResult;
  setSlTpOrder(bar: number, orderId: string, sl: Price, tp: Price): PracticeResult;
  setSlTp(bar: number, sl: Price, tp: Price, marketPrice: number): PracticeResult;
}

/**
 * The fields that survive a reload. They are also sent to the user's other devices in this form, so their names stay
 * Indonesian.
 */
const KEPT = [
  'saldo',
  'config',
  'totalTrade',
  'posBar',
  'nominal',
  'risiko',
  'leverage',
  'modeQty',
  'tipeOrder',
] as const;

/** Storage key of the practice account. */
export const PRACTICE_KEY = 'corvane-paper-replay';

/** Practice trading: the wallet, and the account of the session that trades during a replay. */
export const practiceStore = createStore<PracticeState>(
  { name: PRACTICE_KEY, keep: 'local', kept: KEPT, perUser: true },
  (set, get) => {
    /** Runs a command. The engine changes the account in place, so listeners get a new record. */
    function act(command: PracticeCommand): PracticeResult {
      const { account, commands, seenBar } = get();
      if (!account) return refuse('replayPaper.tolakTanpaSesi');
      const now = { ...command, bar: Math.max(command.bar, seenBar) };
      const result = applyPracticeCommand(account, now);
      if (result.ok) set({ account: { ...account }, commands: [...commands, now] });
      return result;
    }

    /** Reads the stored wallet again, since sessions in other tabs use it too. */
    const readWallet = () =>
      practiceStore.readCopyAgain(({ saldo = get().saldo, totalTrade = get().totalTrade }) => ({ saldo, totalTrade }));

    return {
      ...NO_SESSION,
      ...NO_DRAFTS,
      saldo: PRACTICE_START_BALANCE,
      startBalance: PRACTICE_START_BALANCE,
      config: newPracticeAccount().config,
      totalTrade: 0,
      cursorPrice: 0,
      posBar: null,
      nominal: 100,
      risiko: 50,
      leverage: 10,
      modeQty: 'nominal',
      tipeOrder: 'market',

      setOrderSettings: (settings) => set(settings),
      setPosBar: (posBar) => set({ posBar }),
      setCursorPrice(price) {
        const { cursorPrice, isAhead } = get();
        if (price !== cursorPrice && !(isAhead && price > 0)) set({ cursorPrice: price });
      },
      setDraft: (drafts) =>
        set(({ draftSl, draftTp, draftEntry }) => {
          const { sl = draftSl, tp = draftTp, entry = draftEntry } = drafts;
          return { draftSl: sl, draftTp: tp, draftEntry: entry };
        }),
      setConfig: (changes) => set(({ config }) => ({ config: { ...config, ...changes } })),

      startSession(bar) {
        readWallet();
        set(({ saldo, config }) => ({
          ...NO_SESSION,
          ...NO_DRAFTS,
          ...newPracticeSession(newPracticeAccount({ ...config, saldoAwal: saldo }), bar),
          startBalance: saldo,
        }));
      },
      endSession() {
        const { account, startBalance } = get();
        if (!account) return;
        readWallet();
        set(({ saldo, totalTrade }) => ({
          ...NO_SESSION,
          saldo: Math.max(0, account.balance + (saldo - startBalance)),
          totalTrade: totalTrade + account.trades.length,
        }));
      },
      resetWallet(amount = PRACTICE_START_BALANCE) {
        const saldo = amount > 0 ? amount : PRACTICE_START_BALANCE;
        readWallet();
        set({ ...NO_SESSION, saldo, startBalance: saldo, totalTrade: 0 });
      },
      syncCursor(cursor, candles) {
        const { account, commands, seenBar, leg, finishedLegs, candles: before } = get();
        if (!account || candles.length === 0) return;
        const bar = Math.min(cursor, candles.length - 1);
        const session = { account, commands, seenBar, leg, finishedLegs, candles: before };
        const next = syncPracticeSession(session, bar, candles);
        const isAhead = isAheadOf(next, bar);
        const price = isAhead ? next.leg.marketPrice : candles[bar]?.close;
        set({ ...next, isAhead, cursorPrice: price ?? 0 });
      },

      order: (request) => act({ kind: 'order', ...request }),
      close: (bar, marketPrice) => act({ kind: 'close', bar, marketPrice }),
      closePart: (bar, portion, marketPrice) => act({ kind: 'closePart', bar, portion, marketPrice }),
      cancel: (bar, orderId) => act({ kind: 'cancel', bar, orderId }),
      moveOrder: (bar, orderId, price, marketPrice) => act({ kind: 'moveOrder', bar, orderId, price, marketPrice }),
      setSlTpOrder: (bar, orderId, sl, tp) => act({ kind: 'sltpOrder', bar, orderId, sl, tp }),
      setSlTp: (bar, sl, tp, marketPrice) => act({ kind: 'sltp', bar, sl, tp, marketPrice }),
    };
  },
);
