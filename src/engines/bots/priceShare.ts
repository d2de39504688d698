import type { Fraction, Percent } from '#records/units';

/** 1 for who gains from a rising price, -1 for a short one. Bots say their direction in text, and most are long. */
export const signOf = (direction: string | null | undefined): 1 | -1 => (direction === 'short' ? -1 : 1);

/** Where an averaging order lies, as a share of the first buy's price: below it for a long bot, above it for a short. */
export const priceShare = (devPct: Percent, direction: string | null | undefined): Fraction =>
  1 - (signOf(direction) * Number(devPct)) / 100;
