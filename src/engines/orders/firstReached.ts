import type { Direction } from '#records/units';

/** Bound of a band at which its trade opens: a long waits below the market, and a short above it. */
export const firstReached = (direction: Direction, low: number, high: number): number =>
  direction === 'long' ? high : low;
