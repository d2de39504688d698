import type { Reason } from '#engines/orders/refusalOf';
import type { Direction, Fraction, UnixSeconds } from '#records/units';

/** Settings of a practice account. They stay the same as long as the account exists. */
export interface PracticeConfig {
  readonly saldoAwal: number;
  readonly feeTaker: Fraction;
  readonly feeMaker: Fraction;
  /** Maintenance margin rate: the margin left at liquidation, as a fraction of the entry value. */
  readonly mmr: Fraction;
}

export interface PracticeHolding {
  readonly side: Direction;
  qty: number;
  /** Average price of all its fills. */
  entry: number;
  readonly leverage: number;
  margin: number;
  sl: number | null;
  tp: number | null;
  liq: number;
  readonly openedBar: number;
  /**
   * Last second of the bar on the candles that the position was opened on. Set when the candles change, because longer
   * ones would lose it.
   */
  readonly openedAt?: UnixSeconds | undefined;
  /** Opening fees that are not yet part of a trade's result. */
  feePaid: number;
}

export interface PracticeOrder {
  readonly id: string;
  readonly side: Direction;
  readonly type: 'market' | 'limit' | 'stop';
  readonly qty: number;
  /** Null for market orders. */
  price: number | null;
  sl: number | null;
  tp: number | null;
  readonly leverage: number;
  status: 'pending' | 'filled' | 'cancelled' | 'rejected';
  readonly createdBar: number;
  filledBar: number | null;
  filledPrice: number | null;
  /** Reason for a rejection. */
  reason: string | null;
}

/** A closed position, or the closed part of one. */
export interface PracticeTrade {
  readonly id: string;
  readonly side: Direction;
  readonly qty: number;
  readonly entry: number;
  readonly exit: number;
  readonly leverage: number;
  /** Net of fees. */
  readonly pnl: number;
  readonly fee: number;
  readonly openedBar: number;
  readonly closedBar: number;
  /** Like `openedAt` of `PracticeHolding`. */
  readonly openedAt?: UnixSeconds | undefined;
  readonly closedAt?: UnixSeconds | undefined;
  readonly cause: 'manual' | 'sl' | 'tp' | 'liq';
}

/**
 * A practice account, which trades on past candles. The engine changes it in place. Bar numbers are indexes into the
 * candles being played, and no amount is rounded.
 */
export interface PracticeAccount {
  readonly config: PracticeConfig;
  /**
   * Balance without the open position's unrealised result. The position's margin is included; `freeMargin` subtracts
   * it.
   */
  balance: number;
  position: PracticeHolding | null;
  /** All orders, finished ones included, oldest first. */
  readonly orders: PracticeOrder[];
  readonly trades: PracticeTrade[];
  /** Number of the last id. Orders and trades share the count. */
  seq: number;
}

/** Result of an action. A refused action leaves the account as it was. */
export type PracticeResult =
  { readonly ok: true; readonly order?: PracticeOrder } | { readonly ok: false; readonly reason: Reason };

export const refuse = (key: string, values?: Reason['values']): PracticeResult => ({
  ok: false,
  reason: { key, values },
});

/** Refuses trades while candles are loading, because the price is 0 until then. */
export const NO_PRICE = refuse('replayPaper.tolakTanpaHarga');

export const PRACTICE_START_BALANCE = 10_000;

const DEFAULTS: PracticeConfig = { saldoAwal: PRACTICE_START_BALANCE, feeTaker: 0.00055, feeMaker: 0.0002, mmr: 0.005 };

export function newPracticeAccount(overrides?: Partial<PracticeConfig>): PracticeAccount {
  const config = { ...DEFAULTS, ...overrides };
  return { config, balance: config.saldoAwal, position: null, orders: [], trades: [], seq: 0 };
}

export function nextPracticeId(account: PracticeAccount, prefix: 'o' | 't'): string {
  account.seq += 1;
  return `${prefix}${account.seq}`;
}
