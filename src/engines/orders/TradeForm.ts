import type { TypedNumber } from '#base/TypedNumber';
import type { Direction, Fraction } from '#records/units';

/** What the order panel's trade mode holds: what the user chose, before anything is worked out. */
export interface TradeForm {
  readonly direction: Direction;
  readonly type: 'market' | 'limit';
  readonly limitPrice: TypedNumber;
  /** Hours until a limit order is given up, 0 for never. */
  readonly expireHours: number;
  readonly stop: StopChoice;
  readonly target: TargetChoice;
  readonly size: SizeChoice;
  readonly playbookId: string | null;
}

/** The typed price outlives a change to the automatic stop and back. */
export interface StopChoice {
  readonly isAuto: boolean;
  readonly price: TypedNumber;
  /** How many times the market's average range the automatic stop is away. */
  readonly ranges: number | 'custom';
  readonly ownRanges: TypedNumber;
}

export interface TargetChoice {
  readonly isAuto: boolean;
  readonly price: TypedNumber;
  /** What the automatic target wins for a risk of 1. */
  readonly reward: number | 'custom';
  readonly ownReward: TypedNumber;
}

export interface SizeChoice {
  /** Worked out from the risk; else `qty` counts, where there is one. */
  readonly isAuto: boolean;
  readonly qty: TypedNumber;
  readonly risk: Fraction;
  readonly leverage: number;
}

export const NEW_TRADE: Omit<TradeForm, 'direction'> = {
  type: 'market',
  limitPrice: null,
  expireHours: 0,
  stop: { isAuto: false, price: null, ranges: 1, ownRanges: 1.5 },
  target: { isAuto: false, price: null, reward: 2, ownReward: 2.5 },
  size: { isAuto: false, qty: null, risk: 0.01, leverage: 10 },
  playbookId: null,
};
