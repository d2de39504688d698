/** Probabilities of a random walk, up to a common factor. */
export interface Chances {
  /** Of staying within both bounds. */
  readonly within: number;
  /** Of staying within them and exactly reaching the upper one, the lower one, or both. */
  readonly toHigh: number;
  readonly toLow: number;
  readonly toBoth: number;
}

/** Prices are whole steps, so a walk leaves its bounds half a step beyond them. */
export const HALF = 0.5;

/**
 * Terms with an exponent above `NOTHING` are left out. A walk that needs more than `MOST_TERMS` counts as impossible.
 */
const NOTHING = 20;
const MOST_TERMS = 8;
const NEVER: Chances = { within: 0, toHigh: 0, toLow: 0, toBoth: 0 };

/**
 * Exact probabilities for a random walk from `begin` to `end`, by the reflection principle: walks that leave the bounds
 * are subtracted, mirrored at them again and again.
 */
export function walkWithin(begin: number, end: number, low: number, high: number, variance: number): Chances {
  const width = high - low + 2 * HALF;
  const from = begin - low + HALF;
  const to = end - low + HALF;
  const scale = 2 / variance;
  const most = Math.ceil(Math.sqrt(NOTHING / scale) / width);
  if (most > MOST_TERMS) return NEVER;
  let within = 1;
  let toHigh = 0;
  let toLow = 0;
  let toBoth = 0;
  for (let times = -most; times <= most; times++) {
    const shift = times * width;
    const turned = scale * shift * (shift + to - from);
    if (times !== 0 && turned < NOTHING) {
      const chance = Math.exp(-turned);
      const slope = scale * times * (2 * shift + to - from);
      within += chance;
      toHigh -= slope * chance;
      toLow -= slope * chance;
      toBoth += (slope * slope - 2 * scale * times * times) * chance;
    }
    const mirrored = scale * (shift + from) * (shift + to);
    if (mirrored < NOTHING) {
      const chance = Math.exp(-mirrored);
      const slope = scale * (2 * shift + from + to);
      within -= chance;
      toHigh += times * slope * chance;
      toLow += (times + 1) * slope * chance;
      toBoth += times * (times + 1) * (2 * scale - slope * slope) * chance;
    }
  }
  return { within, toHigh, toLow, toBoth };
}
