import { numberOrNull } from './numberOrNull';

/** A number above 0, which may be written as text. Null for everything else. */
export function positiveOrNull(value: unknown): number | null {
  const number = numberOrNull(value);
  return number !== null && number > 0 ? number : null;
}
