import { DAY } from '#base/durations';
import type { TimeframeCode } from '#records/units';

const LETTERS: ReadonlyMap<string, number> = new Map([
  ['D', DAY],
  ['W', 7 * DAY],
  ['M', 31 * DAY],
]);

/** Length of a candle in seconds. Months count as 31 days. */
export const timeframeSeconds = (tf: TimeframeCode): number => LETTERS.get(tf) ?? Number(tf) * 60;
