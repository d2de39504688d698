import { isPositive } from '#base/isPositive';
import type { TypedNumber } from '#base/TypedNumber';

/**
 * Step of the arrow keys in a field: about a thousandth of a price or size, as a power of ten. A fixed step of 1 would
 * turn a limit of 0.07 into 1.07.
 */
export const handyStep = (size: TypedNumber): number =>
  isPositive(size) ? 10 ** Math.floor(Math.log10(size / 1000)) : 1;
