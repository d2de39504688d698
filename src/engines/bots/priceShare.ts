import type { Fraction, Percent } from '#records/units';

/** Bots say their direction in text, and most are long. */
type AnyDirection = string | null | undefined;

/** 1 for who gains from a rising price, -1 for a short one. */
export const signOf = (direction: AnyDirection): 1 | -1 => (direction === 'short' ? -1 : 1);

/**
 * Where an averaging order or a stop lies, as a share of the price that it is counted from: below it for a long bot, above
 * it for a short. A target is so many percent less than none.
 */
export const priceShare = (devPct: Percent, direction: AnyDirection): number =>
  1 - (signOf(direction) * Number(devPct)) / 100;

/** Whether a price that runs against the bot comes to `exit` no later than to the next order. */
export const comesFirst = (exit: Fraction, order: Fraction, direction: AnyDirection): boolean =>
  signOf(direction) * (Number(exit) - Number(order)) >= 0;
