/*
 * Pure arithmetic for a leveraged position: the margin it ties up, its liquidation price, its
 * unrealised result and the equity at a given price. Free margin is equity less the position's
 * margin, and nothing here changes the account.
 */
import type { Direction, Fraction } from '#records/units';
import type { PaperAccount } from './paperAccount';

export const paperNotional = (qty: number, price: number) => qty * price;

export const paperMargin = (qty: number, price: number, leverage: number) =>
  leverage > 0 ? paperNotional(qty, price) / leverage : paperNotional(qty, price);

/** Without leverage, no price reaches the liquidation price. */
export function liquidationPrice(side: Direction, entry: number, leverage: number, mmr: Fraction): number {
  if (!(leverage > 0)) return side === 'long' ? 0 : Number.POSITIVE_INFINITY;
  // With leverage 10 and an mmr of 0.005 the distance is 0.095, so an entry of 100 gives 90.5 for
  // a long and 109.5 for a short.
  const distance = 1 / leverage - mmr;
  return entry * (side === 'long' ? 1 - distance : 1 + distance);
}

export const positionPnl = (side: Direction, entry: number, price: number, qty: number) =>
  (side === 'long' ? price - entry : entry - price) * qty;

export function paperEquity({ saldo, position }: PaperAccount, price: number): number {
  return position ? saldo + positionPnl(position.side, position.entry, price, position.qty) : saldo;
}

export const freeMargin = (account: PaperAccount, price: number) =>
  paperEquity(account, price) - (account.position?.margin ?? 0);
