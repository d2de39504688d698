import { roundDownToStep } from './roundDownToStep';

/** Quantity that the next of several targets closes: an equal share in whole steps, or everything if that is none. */
export const closedAtTarget = (qty: number, targetsLeft: number, step: number | null): number =>
  roundDownToStep(qty / targetsLeft, step) || qty;
