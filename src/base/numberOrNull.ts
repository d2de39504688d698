/** A figure from outside, which may be a number, a text, or missing. What is no finite number counts as missing. */
export function numberOrNull(value: unknown): number | null {
  const isGiven = typeof value === 'number' || (typeof value === 'string' && value.trim() !== '');
  const number = isGiven ? Number(value) : Number.NaN;
  return Number.isFinite(number) ? number : null;
}
