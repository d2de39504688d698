import type { Random } from './random';

/** A stretch of the path, in whole price steps and quantity steps, so that parts add up exactly. */
export interface Bar {
  readonly open: number;
  readonly high: number;
  readonly low: number;
  readonly close: number;
  readonly volume: number;
}

export const joinBars = (earlier: Bar, later: Bar): Bar => ({
  open: earlier.open,
  high: Math.max(earlier.high, later.high),
  low: Math.min(earlier.low, later.low),
  close: later.close,
  volume: earlier.volume + later.volume,
});

/**
 * How far a price that swings by `spread` on the way from one value to another goes beyond both: the exact law for the
 * highest point of a random walk between two fixed ends.
 */
export function reach(from: number, to: number, spread: number, random: Random): number {
  const luck = -2 * spread * spread * Math.log(1 - random());
  return (Math.sqrt((to - from) ** 2 + luck) - Math.abs(to - from)) / 2;
}
