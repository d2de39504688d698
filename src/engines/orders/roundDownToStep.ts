import { roundDecimal } from '#base/roundDecimal';
import { decimalsOf } from '#records/units';

/** Rounds a quantity down to what the exchange trades. An unknown step changes nothing. */
export const roundDownToStep = (qty: number, step: number | null): number =>
  // The smallest part keeps 0.3 / 0.1 from being less than 3.
  step === null ? qty : roundDecimal(Math.floor(qty / step + 1e-9) * step, decimalsOf(step));
