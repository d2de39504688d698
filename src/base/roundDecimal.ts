/** A number holds this many digits exactly. Behind them is what reckoning has left: 0.1 + 0.2 has a 4 there. */
const EXACT_DIGITS = 15;
/** From here on not even cents are among them. */
const TOO_LARGE = 1e13;

/**
 * Rounds as on paper: 100.005 becomes 100.01, though the number that is held for it is a little less. Every amount,
 * shown or sent, goes through this, so that both are the same.
 */
export function roundDecimal(number: number, decimals: number): number {
  const size = Math.abs(number);
  // True for NaN too.
  if (!(size < TOO_LARGE)) return number;
  const exact = size.toPrecision(EXACT_DIGITS);
  const [digits, exponent = 0] = exact.split('e');
  const moved = Number(`${digits}e${Number(exponent) + decimals}`);
  const rounded = moved < Number.MAX_SAFE_INTEGER ? Number(`${Math.round(moved)}e${-decimals}`) : Number(exact);
  return number < 0 ? -rounded : rounded;
}
