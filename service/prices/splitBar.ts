import type { Bar } from './bar';
import { choosePlace } from './choosePlace';
import { drawBar } from './drawBar';
import type { Random } from './random';
import { walkWithin } from './walkWithin';

/**
 * Splits a bar into parts that add up to it: they begin at its open, end at its close, and one of them reaches its high
 * and one its low. `variances` has the variance of the price in each part. All random walks that fit keep their natural
 * probability, so prices neither stick to the bar's high and low nor avoid them.
 */
export function splitBar(bar: Bar, variances: readonly number[], random: Random): Bar[] {
  let rest = bar;
  let left = variances.reduce((sum, variance) => sum + variance, 0);
  const parts = variances.slice(0, -1).map((variance) => {
    left -= variance;
    const [part, others] = cut(rest, variance, left, random);
    rest = others;
    return part;
  });
  return [...parts, rest];
}

function cut(bar: Bar, before: number, after: number, random: Random): readonly [Bar, Bar] {
  const { open, high, low, close } = bar;
  const middle = drawMiddle(bar, before, after, random);
  const { both, neither, onlyHigh, onlyLow } = reachedFirst(bar, middle, before, after);
  const drawn = random() * (onlyHigh + both + onlyLow + neither);
  const isHighFirst = drawn < onlyHigh + both;
  const isLowFirst = drawn >= onlyHigh && drawn < onlyHigh + both + onlyLow;
  return [
    drawBar(open, middle, before, { high, low, isHighReached: isHighFirst, isLowReached: isLowFirst }, random),
    drawBar(middle, close, after, { high, low, isHighReached: !isHighFirst, isLowReached: !isLowFirst }, random),
  ];
}

/**
 * Chances that the first part reaches both the high and the low, neither, or only one. The second has to reach the
 * rest.
 */
function reachedFirst({ open, high, low, close }: Bar, middle: number, before: number, after: number) {
  const first = walkWithin(open, middle, low, high, before);
  const second = walkWithin(middle, close, low, high, after);
  return {
    both: first.toBoth * second.within,
    neither: first.within * second.toBoth,
    onlyHigh: first.toHigh * second.toLow,
    onlyLow: first.toLow * second.toHigh,
  };
}

/** Proposed prices are spread wider than a usual walk, so that rare ones are among them. */
const WIDENED = 0.8;

/** Draws the price at which the first part ends and the second begins. */
function drawMiddle(bar: Bar, before: number, after: number, random: Random): number {
  const { open, high, low, close } = bar;
  const straight = open + ((close - open) * before) / (before + after);
  const spread = Math.sqrt((before * after) / (before + after));
  const middle = choosePlace(
    5,
    random,
    (luck) => straight + spread * WIDENED * Math.log(luck / (1 - luck)),
    (price, luck) => {
      if (price < low || price > high) return 0;
      const { both, neither, onlyHigh, onlyLow } = reachedFirst(bar, price, before, after);
      const unbound = Math.exp(-(((price - straight) / spread) ** 2) / 2);
      return (unbound * (both + neither + onlyHigh + onlyLow)) / (luck * (1 - luck));
    },
  );
  return Math.min(Math.max(middle, low), high);
}
