import type { Reason } from '#engines/orders/refusalOf';
import type { Direction, Fraction } from '#records/units';

/** The settings of a practice account. They stay as they are for as long as the account lives. */
export interface PaperConfig {
  readonly saldoAwal: number;
  readonly feeTaker: Fraction;
  readonly feeMaker: Fraction;
  /** Maintenance margin rate: how much of the entry price is left at liquidation. */
  readonly mmr: Fraction;
}

export interface PaperPosition {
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
  /** Opening fees that no trade has accounted for yet. */
  feePaid: number;
}

export interface PaperOrder {
  readonly id: string;
  readonly side: Direction;
  readonly type: 'market' | 'limit' | 'stop';
  readonly qty: number;
  /** None for a market order. */
  price: number | null;
  sl: number | null;
  tp: number | null;
  readonly leverage: number;
  status: 'pending' | 'filled' | 'cancelled' | 'rejected';
  readonly createdBar: number;
  filledBar: number | null;
  filledPrice: number | null;
  /** Why it was rejected. */
  reason: string | null;
}

/** A closed position, or the closed part of one. */
export interface PaperTrade {
  readonly id: string;
  readonly side: Direction;
  readonly qty: number;
  readonly entry: number;
  readonly exit: number;
  readonly leverage: number;
  /** After the fees. */
  readonly pnl: number;
  readonly fee: number;
  readonly openedBar: number;
  readonly closedBar: number;
  readonly sebab: 'manual' | 'sl' | 'tp' | 'liq';
}

/**
 * Trades against candles of the past. The engine changes it in place; bars are counted in the list of candles that is
 * played, and nothing is rounded.
 */
export interface PaperAccount {
  readonly config: PaperConfig;
  /** Without the open position's result. Its margin is not taken off either, only held against `freeMargin`. */
  saldo: number;
  position: PaperPosition | null;
  /** All there ever were, oldest first. */
  readonly orders: PaperOrder[];
  readonly trades: PaperTrade[];
  /** Counts orders and trades together. */
  seq: number;
}

/** What came of an action. A refused one leaves the account as it was. */
export type PaperResult =
  { readonly ok: true; readonly order?: PaperOrder } | { readonly ok: false; readonly pesan: Reason };

export const refuse = (key: string, values?: Reason['values']): PaperResult => ({
  ok: false,
  pesan: { key, values },
});

/** While the candles are still on their way, nothing can be bought or sold at a price of 0. */
export const NO_PRICE = refuse('replayPaper.tolakTanpaHarga');

export const PAPER_START_BALANCE = 10_000;

const DEFAULTS: PaperConfig = { saldoAwal: PAPER_START_BALANCE, feeTaker: 0.00055, feeMaker: 0.0002, mmr: 0.005 };

export function newPaperAccount(overrides?: Partial<PaperConfig>): PaperAccount {
  const config = { ...DEFAULTS, ...overrides };
  return { config, saldo: config.saldoAwal, position: null, orders: [], trades: [], seq: 0 };
}

export function nextPaperId(account: PaperAccount, prefix: 'o' | 't'): string {
  account.seq += 1;
  return `${prefix}${account.seq}`;
}
