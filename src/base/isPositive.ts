import type { TypedNumber } from './TypedNumber';

/** Whether this is a finite number above 0. Prices and amounts must pass before they are used in a calculation. */
export const isPositive = (number: TypedNumber | undefined): number is number =>
  Number.isFinite(number) && Number(number) > 0;
