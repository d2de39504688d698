import type { Direction } from '#records/units';

/** Whether a position of that side loses between the two prices. Never true of a price that is no number. */
export const isWorse = (side: Direction, price: number, than: number) =>
  side === 'long' ? price < than : price > than;

export const isBetter = (side: Direction, price: number, than: number) => isWorse(side, than, price);
