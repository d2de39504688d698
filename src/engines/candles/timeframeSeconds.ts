import type { TimeframeCode } from '#records/units';

const DAY = 86_400;
const LETTERS: ReadonlyMap<string, number> = new Map([
  ['D', DAY],
  ['W', 7 * DAY],
  ['M', 31 * DAY],
]);

/** How long a candle of a timeframe lasts; a month at most. */
export const timeframeSeconds = (tf: TimeframeCode): number => LETTERS.get(tf) ?? Number(tf) * 60;
