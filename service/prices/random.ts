export type Random = () => number;

/** Random numbers between 0 and 1. The same seeds give the same numbers in every run. */
export function randomFrom(...seeds: readonly number[]): Random {
  let state = 0x9e3779b9;
  for (const seed of seeds) {
    state = Math.imul(state ^ seed, 0x85ebca6b);
    state = Math.imul(state ^ (state >>> 15), 0xc2b2ae35);
    state ^= state >>> 13;
  }
  return () => {
    state = (state + 0x6d2b79f5) | 0;
    let mixed = Math.imul(state ^ (state >>> 15), 1 | state);
    mixed = (mixed + Math.imul(mixed ^ (mixed >>> 7), 61 | mixed)) ^ mixed;
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 2 ** 32;
  };
}

/** Random number between 0 and 1 at one place of an endless row, calculated without those before it. */
export function randomAt(seed: number, place: number): number {
  let mixed = Math.imul(seed, 0x9e3779b1) + Math.imul(place, 0x85ebca77);
  mixed = Math.imul(mixed ^ (mixed >>> 15), 0x2c1b3c6d);
  mixed = Math.imul(mixed ^ (mixed >>> 12), 0x297a2d39);
  return ((mixed ^ (mixed >>> 15)) >>> 0) / 2 ** 32;
}

/** The row of `randomAt` as a continuous line between -1 and 1. */
export function driftAt(seed: number, place: number): number {
  const before = Math.floor(place);
  const share = place - before;
  return 2 * ((1 - share) * randomAt(seed, before) + share * randomAt(seed, before + 1)) - 1;
}

export function seedOf(text: string): number {
  let seed = 0;
  for (let i = 0; i < text.length; i++) seed = (Math.imul(seed, 31) + text.charCodeAt(i)) | 0;
  return seed;
}

/** Random number with mean 0 and standard deviation 1, close to a normal distribution. */
export const swing = (random: Random): number => 2 * (random() + random() + random() - 1.5);
