import type { Bar } from './bar';
import { choosePlace } from './choosePlace';
import type { Random } from './random';
import { HALF, walkWithin } from './walkWithin';

/** What a walk stays within, and which of both it has to reach. */
interface Bounds {
  readonly high: number;
  readonly low: number;
  readonly isHighReached: boolean;
  readonly isLowReached: boolean;
}

/** The bar of a random walk from one price to another whose swings have this variance. */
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
 * Draws how far a walk goes beyond its ends, which lie `apart`: tries what is likely while nothing holds it on the
 * other side, and weighs that by how likely it is.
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
