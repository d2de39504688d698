/*
 * Works out what a position costs and is worth at a given price, without changing the account. The
 * order checks use its margin functions to compare what a new order needs with what is still free.
 */
import type { Direction, Fraction } from '#records/units';
import type { PracticeAccount } from './practiceAccount';

export const practiceNotional = (qty: number, price: number) => qty * price;

export const practiceMargin = (qty: number, price: number, leverage: number) =>
  leverage > 0 ? practiceNotional(qty, price) / leverage : practiceNotional(qty, price);

/** Without leverage, no price reaches the liquidation price. */
export function liquidationPrice(side: Direction, entry: number, leverage: number, mmr: Fraction): number {
  // The negated comparison also catches NaN, which would otherwise spread into the result.
  if (!(leverage > 0)) return side === 'long' ? 0 : Number.POSITIVE_INFINITY;
  const distance = 1 / leverage - mmr;
  return entry * (side === 'long' ? 1 - distance : 1 + distance);
}

export const positionPnl = (side: Direction, entry: number, price: number, qty: number) =>
  (side === 'long' ? price - entry : entry - price) * qty;

export function practiceEquity({ balance, position }: PracticeAccount, price: number): number {
  return position ? balance + positionPnl(position.side, position.entry, price, position.qty) : balance;
}

/**
 * With a balance of 9,999.945, a long of 1 from 100 and a margin of 10, a price of 101 leaves
 * 9,990.945 free.
 */
export const freeMargin = (account: PracticeAccount, price: number) =>
  practiceEquity(account, price) - (account.position?.margin ?? 0);
