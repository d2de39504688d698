import type { DcaChoices } from './DcaChoices';
import type { DcaFacts } from './DcaFacts';

/** What exchange and balance let a bot be. */
export interface DcaLimits {
  readonly minBuy: number | null;
  readonly minAmount: number;
  readonly mostAmount: number;
  readonly balance: number | null;
  /** The most that the capital lock can be; null where only the panel's own limit holds. */
  readonly mostLock: number | null;
  /** With it the balance would do for the smallest buy; null when it does, or with none. */
  readonly neededLeverage: number | null;
}

const USUAL_AMOUNT = 10;
/** Where nobody knows the balance. */
const MOST_AMOUNT = 500;

export function dcaLimits({ use, paperEquity }: DcaChoices, facts: DcaFacts, effLev: number): DcaLimits {
  const minBuy = facts.minBuy ?? null;
  const balance = use === 'paper' ? paperEquity : (facts.balance ?? null);
  const whole = balance === null ? null : Math.max(1, Math.floor(balance));
  const minAmount = minBuy === null ? 1 : Math.ceil(minBuy) + 1;
  const mostAmount = whole ?? MOST_AMOUNT;
  const isPoor = minBuy !== null && balance !== null && minAmount > mostAmount;
  return {
    minBuy,
    minAmount,
    mostAmount,
    balance,
    mostLock: use === 'edit' ? null : whole,
    neededLeverage: isPoor ? Math.ceil((minBuy * effLev) / Math.max(1, mostAmount - 1)) : null,
  };
}

/** One that the exchange takes, with room for a change of the price. */
export const firstAmount = ({ minBuy, minAmount }: DcaLimits): number => (minBuy === null ? USUAL_AMOUNT : minAmount);
