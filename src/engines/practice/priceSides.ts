import type { Direction } from '#records/units';

/** Whether `price` is worse than `than` for a position: lower for longs, higher for shorts. False for NaN. */
export const isWorse = (side: Direction, price: number, than: number) =>
  side === 'long' ? price < than : price > than;

export const isBetter = (side: Direction, price: number, than: number) => isWorse(side, than, price);
