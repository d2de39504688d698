import { serviceNow } from '#core/http/serviceClock';
import { mergeCandles } from '#engines/candles/mergeCandles';
import { readCandles } from '#engines/candles/readCandles';
import { timeframeSeconds } from '#engines/candles/timeframeSeconds';
import type { Candle } from '#records/market';
import type { TimeframeCode } from '#records/units';

/** The last known candle has grown since, and clocks are never quite the same. */
const OVERLAP = 2;

/**
 * The newest candles, up to a limit. Of a thousand that are known mostly the last one has changed, so only those are asked
 * for that may be missing.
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
