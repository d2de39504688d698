/** Reads a figure from outside: a number, a string, or missing. Null unless it is a finite number. */
export function numberOrNull(value: unknown): number | null {
  const isGiven = typeof value === 'number' || (typeof value === 'string' && value.trim() !== '');
  const number = isGiven ? Number(value) : Number.NaN;
  return Number.isFinite(number) ? number : null;
}
