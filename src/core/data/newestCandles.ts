import { serviceNow } from '#core/http/serviceClock';
import { mergeCandles } from '#engines/candles/mergeCandles';
import { readCandles } from '#engines/candles/readCandles';
import { timeframeSeconds } from '#engines/candles/timeframeSeconds';
import type { Candle } from '#records/market';
import type { TimeframeCode } from '#records/units';

/** The last known candle has changed since, and clocks differ slightly. */
const OVERLAP = 2;

/**
 * The newest candles, `limit` at most. Of a thousand known ones usually only the last has changed, so only that one and
 * missing ones are fetched.
 */
export async function newestCandles(
  answer: unknown,
  tf: TimeframeCode,
  limit: number,
  ask: (count: number) => Promise<readonly Candle[]>,
): Promise<readonly Candle[]> {
  const known = readCandles(answer);
  const last = known.at(-1)?.time ?? 0;
  const missing = Math.floor((serviceNow() / 1000 - last) / timeframeSeconds(tf)) + OVERLAP;
  if (known.length < limit || missing < OVERLAP || missing >= limit) return ask(limit);
  const newer = readCandles(await ask(missing));
  const isJoined = newer.some(({ time }) => time === last);
  return isJoined ? mergeCandles(known, newer).slice(-limit) : ask(limit);
}
