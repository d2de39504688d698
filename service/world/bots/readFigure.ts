import { invalidField } from '#service/invalidValue';
import { readOptionalAmount } from '#service/readAmount';

/** Reads an amount from a bot's settings. Null if it is missing or 0, which switches a setting off. */
export const readFigure = (name: string, value: unknown): number | null =>
  Number(value) === 0 ? null : (readOptionalAmount(name, value)?.toNumber() ?? null);

/** Reads an amount that must not be missing. */
export function readWanted(name: string, value: unknown): number {
  const figure = readFigure(name, value);
  if (figure === null) throw invalidField(name, 'Must be a number above 0');
  return figure;
}

const MOST_LEVERAGE = 125;

/** Reads a leverage. A missing one is 1. */
export const readLeverage = (value: unknown): number => Math.max(readCount('leverage', value, MOST_LEVERAGE), 1);

/** Reads a whole number. A missing one is 0. */
export function readCount(name: string, value: unknown, most: number): number {
  const count = Number(value ?? 0);
  if (!Number.isInteger(count) || count < 0 || count > most)
    throw invalidField(name, `Must be a whole number up to ${most}`);
  return count;
}
