import { invalidField } from '#service/invalidValue';
import { readOptionalAmount } from '#service/readAmount';

/** An amount above 0 from a bot's settings; null when it is left out or 0, which switches a setting off. */
export const readFigure = (name: string, value: unknown): number | null =>
  Number(value) === 0 ? null : (readOptionalAmount(name, value)?.toNumber() ?? null);

/** One that no bot can do without. */
export function readWanted(name: string, value: unknown): number {
  const figure = readFigure(name, value);
  if (figure === null) throw invalidField(name, 'Must be a number above 0');
  return figure;
}

const MOST_LEVERAGE = 125;

/** At least 1, also when it is left out. */
export const readLeverage = (value: unknown): number => Math.max(readCount('leverage', value, MOST_LEVERAGE), 1);

/** A whole number; 0 when it is left out. */
export function readCount(name: string, value: unknown, most: number): number {
  const count = Number(value ?? 0);
  if (!Number.isInteger(count) || count < 0 || count > most)
    throw invalidField(name, `Must be a whole number up to ${most}`);
  return count;
}
