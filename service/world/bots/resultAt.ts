import { type Direction, signOf } from '#records/units';
import type { Bot, Lot } from './Bot';
import type { Way } from './BotOrder';

/** Profit of open lots at a price, before costs. */
export function gainAt(lots: readonly Lot[], price: number): number {
  let gain = 0;
  for (const lot of lots) gain += signOf(lot.direction) * (price - lot.price) * lot.quantity;
  return gain;
}

/** Total result of a bot at a price, open lots included. */
export const resultAt = (bot: Pick<Bot, 'earned' | 'lots'>, price: number): number =>
  bot.earned + gainAt(bot.lots, price);

/**
 * Price at which the total result is `result`, and the direction in which it gets worse. Null if no price changes it.
 */
export function priceOfResult(
  { earned, lots }: Pick<Bot, 'earned' | 'lots'>,
  result: number,
): { readonly price: number; readonly losing: Way } | null {
  let [held, paid] = [0, 0];
  for (const { direction, quantity, price } of lots) {
    held += signOf(direction) * quantity;
    paid += signOf(direction) * quantity * price;
  }
  if (Math.abs(held) < 1e-12) return null;
  return { price: (result - earned + paid) / held, losing: held > 0 ? 'fall' : 'rise' };
}

/** All lots of one direction, added up to one position as on the exchange. */
export function legOf(lots: readonly Lot[], direction: Direction) {
  const own = lots.filter((lot) => lot.direction === direction);
  let [quantity, value] = [0, 0];
  for (const lot of own) {
    quantity += lot.quantity;
    value += lot.quantity * lot.price;
  }
  return { lots: own, quantity, value, average: value / quantity };
}
