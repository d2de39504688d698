import { type Fraction, type Percent, signOf } from '#records/units';

/** Direction as bots have it. Everything but "short" counts as long. */
type AnyDirection = string | null | undefined;

/**
 * Price of an averaging order or a stop, as a share of the price that it is measured from: below it for a long bot,
 * above it for a short one. Targets have a negative `devPct`.
 */
export const priceShare = (devPct: Percent, direction: AnyDirection): number =>
  1 - (signOf(direction) * Number(devPct)) / 100;

/** Whether a price that moves against the bot reaches `exit` no later than the next order. */
export const comesFirst = (exit: Fraction, order: Fraction, direction: AnyDirection): boolean =>
  signOf(direction) * (Number(exit) - Number(order)) >= 0;
