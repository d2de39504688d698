import type { TypedNumber } from './TypedNumber';

/** Whether it is a number above 0, as prices and amounts have to be before anything is reckoned with them. */
export const isPositive = (number: TypedNumber | undefined): number is number =>
  Number.isFinite(number) && Number(number) > 0;
