/** Digits that a double represents exactly. Later digits are rounding errors, such as the 4 at the end of 0.1 + 0.2. */
const EXACT_DIGITS = 15;
/** From here on, not even cents are exact. */
const TOO_LARGE = 1e13;

/**
 * Rounds as on paper: 100.005 becomes 100.01, although its double is slightly smaller. Every amount that is shown or
 * sent goes through this function, so that both agree.
 */
export function roundDecimal(number: number, decimals: number): number {
  const size = Math.abs(number);
  // Also returns NaN.
  if (!(size < TOO_LARGE)) return number;
  const exact = size.toPrecision(EXACT_DIGITS);
  const [digits, exponent = 0] = exact.split('e');
  const moved = Number(`${digits}e${Number(exponent) + decimals}`);
  const rounded = moved < Number.MAX_SAFE_INTEGER ? Number(`${Math.round(moved)}e${-decimals}`) : Number(exact);
  return number < 0 ? -rounded : rounded;
}
