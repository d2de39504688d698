import type { TimeframeCode } from '#records/units';
import { invalidQuery } from '#service/invalidValue';
import { isTimeframe } from '#service/prices/timeframes';

/** Reads a whole number from a query. Undefined if it is missing. */
export function readWhole(name: string, text: string | undefined): number | undefined {
  if (text === undefined) return undefined;
  if (!/^\d{1,15}$/.test(text)) throw invalidQuery(name, 'Must be a whole number');
  return Number(text);
}

/** Reads a decimal number that is not negative from a query. Undefined if it is missing. */
export function readMultiple(name: string, text: string | undefined): number | undefined {
  if (text === undefined) return undefined;
  if (!/^\d{1,6}(\.\d{1,6})?$/.test(text)) throw invalidQuery(name, 'Must be a number, and not below 0');
  return Number(text);
}

/** Reads the number of wanted records, limited to `most`. */
export function readLimit(text: string | undefined, most: number): number {
  const limit = readWhole('limit', text) ?? most;
  if (limit === 0) throw invalidQuery('limit', 'Must be at least 1');
  return Math.min(limit, most);
}

export function readTimeframe(text: string): TimeframeCode {
  if (!isTimeframe(text)) throw invalidQuery('tf', 'No such timeframe');
  return text;
}
