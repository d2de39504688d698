import type { Bar } from './bar';
import { choosePlace } from './choosePlace';
import type { Random } from './random';
import { HALF, walkWithin } from './walkWithin';

/** Bounds of a random walk, and which of them it has to reach. */
interface Bounds {
  readonly high: number;
  readonly low: number;
  readonly isHighReached: boolean;
  readonly isLowReached: boolean;
}

/** Draws the bar of a random walk from `open` to `close` with this variance. */
export function drawBar(open: number, close: number, variance: number, bounds: Bounds, random: Random): Bar {
  const top = Math.max(open, close);
  const bottom = Math.min(open, close);
  const { isHighReached, isLowReached } = bounds;
  let { high, low } = bounds;
  if (!isHighReached) {
    const room = high - top;
    high = top;
    high += drawReach(top - bottom, variance, room, random, (reach) => {
      const chances = walkWithin(open, close, low, top + reach, variance);
      return isLowReached ? chances.toBoth : chances.toHigh;
    });
  }
  if (!isLowReached) {
    low = bottom;
    low -= drawReach(top - bottom, variance, bottom - bounds.low, random, (reach) => {
      return walkWithin(open, close, bottom - reach, high, variance).toBoth;
    });
  }
  return { open, high, low, close };
}

/**
 * Draws how far a walk goes beyond its ends, which are `apart`. Distances are proposed as if there were no bound on the
 * other side, then weighed by how likely they are with it.
 */
function drawReach(
  apart: number,
  variance: number,
  room: number,
  random: Random,
  weigh: (reach: number) => number,
): number {
  if (room === 0) return 0;
  const beyond = Math.exp((-2 * (room + HALF) * (room + HALF + apart)) / variance);
  return choosePlace(
    3,
    random,
    (luck) => {
      const swings = -2 * variance * Math.log(1 - luck * (1 - beyond));
      return Math.min((Math.sqrt(apart * apart + swings) - apart) / 2, room);
    },
    (reach) => {
      const far = reach + HALF;
      return (weigh(reach) * Math.exp((2 * far * (far + apart)) / variance)) / (2 * far + apart);
    },
  );
}
