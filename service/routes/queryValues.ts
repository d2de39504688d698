import type { TimeframeCode } from '#records/units';
import { Refusal } from '#service/http';
import { isTimeframe } from '#service/prices/timeframes';

/** How the service words a refusal of single values. */
export const invalid = (name: string, msg: string) => new Refusal(422, { detail: [{ loc: ['query', name], msg }] });

/** A whole number from a query, or nothing when it was not sent. */
export function readWhole(name: string, text: string | undefined): number | undefined {
  if (text === undefined) return undefined;
  if (!/^\d{1,15}$/.test(text)) throw invalid(name, 'Must be a whole number');
  return Number(text);
}

/** How many records are wanted, never more than the service gives at once. */
export function readLimit(text: string | undefined, most: number): number {
  const limit = readWhole('limit', text) ?? most;
  if (limit === 0) throw invalid('limit', 'Must be at least 1');
  return Math.min(limit, most);
}

export function readTimeframe(text: string): TimeframeCode {
  if (!isTimeframe(text)) throw invalid('tf', 'No such timeframe');
  return text;
}
