import type { TypedNumber } from '#base/TypedNumber';
import type { Direction } from '#records/units';

/** State of the order panel's trade mode: the user's choices, before anything is calculated. */
export interface TradeForm {
  readonly direction: Direction;
  readonly type: 'market' | 'limit';
  readonly limitPrice: TypedNumber;
  /** Hours until a limit order is cancelled; 0 for never. */
  readonly expireHours: number;
  readonly stop: StopChoice;
  readonly target: TargetChoice;
  readonly size: SizeChoice;
  readonly playbookId: string | null;
}

/** The typed price is kept while the automatic stop is on. */
export interface StopChoice {
  readonly isAuto: boolean;
  readonly price: TypedNumber;
  /** Distance of the automatic stop, in multiples of the ATR. */
  readonly ranges: number | 'custom';
  readonly ownRanges: TypedNumber;
}

export interface TargetChoice {
  readonly isAuto: boolean;
  readonly price: TypedNumber;
  /** Reward to risk of the automatic target. */
  readonly reward: number | 'custom';
  readonly ownReward: TypedNumber;
}

export interface SizeChoice {
  /** Whether the quantity is calculated from the risk. It also is while `qty` is null. */
  readonly isAuto: boolean;
  readonly qty: TypedNumber;
}

export const NEW_TRADE: Omit<TradeForm, 'direction'> = {
  type: 'market',
  limitPrice: null,
  expireHours: 0,
  stop: { isAuto: false, price: null, ranges: 1, ownRanges: 1.5 },
  target: { isAuto: false, price: null, reward: 2, ownReward: 2.5 },
  size: { isAuto: false, qty: null },
  playbookId: null,
};
