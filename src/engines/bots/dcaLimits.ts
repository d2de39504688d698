import type { TypedNumber } from '#base/TypedNumber';
import type { DcaChoices } from './DcaChoices';
import type { DcaFacts } from './DcaFacts';

/** Limits that exchange and balance set for a bot. */
export interface DcaLimits {
  readonly minBuy: number | null;
  readonly minAmount: number;
  /** Suggested amount. */
  readonly enoughAmount: number;
  readonly mostAmount: number;
  readonly balance: number | null;
  /** Upper limit of the capital lock; null if only the field's own limit applies. */
  readonly mostLock: number | null;
  /** Leverage at which the balance would be enough for the smallest buy. Null if it is enough already, or unknown. */
  readonly neededLeverage: number | null;
}

/**
 * The smallest order is a quantity, so it costs more at a higher price. With this much more than it costs now, a bot can
 * pay for it in later deals too, and a short one in its averaging orders.
 */
export const PRICE_ROOM = 1.25;

/** Whether an amount pays for the smallest order now, but perhaps not at a higher price. */
export const isTight = (amount: TypedNumber, minBuy: number | null): boolean =>
  minBuy !== null && typeof amount === 'number' && amount >= minBuy && amount < minBuy * PRICE_ROOM;

const USUAL_AMOUNT = 10;
/** Applies while the balance is unknown. */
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
    enoughAmount:
      minBuy === null ? USUAL_AMOUNT : Math.max(minAmount, Math.min(Math.ceil(minBuy * PRICE_ROOM), mostAmount)),
    mostAmount,
    balance,
    mostLock: use === 'edit' ? null : whole,
    neededLeverage: isPoor ? Math.ceil((minBuy * effLev) / Math.max(1, mostAmount - 1)) : null,
  };
}
