import { pause } from '#base/pause';
import { withTimeLimit } from '#base/withTimeLimit';
import { getCandles } from '#core/api/market';
import { abortableRead } from '#core/http/abortableRead';
import { mergeCandles } from '#engines/candles/mergeCandles';
import { readCandles } from '#engines/candles/readCandles';
import type { Candle } from '#records/market';
import type { TimeframeCode, UnixSeconds } from '#records/units';

const PAGE_BARS = 1000;
const MOST_PAGES = 600;
const PATIENCE_MS = 20_000;
/** For stored histories, which can be replayed without the newest bars. */
const SHORT_PATIENCE_MS = 6000;

const TRIES = 3;
const REST_MS = 1500;

/** The market of a history, and its wanted length. */
export interface WantedHistory {
  readonly symbol: string;
  readonly tf: TimeframeCode;
  readonly exchange: string;
  readonly targetBars: number;
}

/**
 * Loads the newest candles, page by page, back to the wanted number or to `knownTime`. Ends when a page has nothing
 * new, because the service may not know how to go further back. Throws only if the first page fails.
 */
export async function pageBack(
  { symbol, tf, exchange, targetBars }: WantedHistory,
  signal: AbortSignal,
  { knownTime = 0, onLoad }: { readonly knownTime?: UnixSeconds; readonly onLoad?: (count: number) => void } = {},
): Promise<readonly Candle[]> {
  const read = async (until?: UnixSeconds) => {
    const load = () => getCandles(symbol, tf, PAGE_BARS, exchange, until);
    const answer = await withTimeLimit(
      knownTime > 0 ? SHORT_PATIENCE_MS : PATIENCE_MS,
      (limit) => abortableRead(limit, load),
      signal,
    );
    signal.throwIfAborted();
    // Damaged candles count too: a page that lacks only those is not the last one.
    return { candles: readCandles(answer), isFull: answer.length >= PAGE_BARS };
  };
  /** Retries older pages. A stored history is never extended further back, so an interruption would lose years. */
  const readOlder = async (until: UnixSeconds) => {
    for (let triesLeft = knownTime > 0 ? 0 : TRIES - 1; ; triesLeft--) {
      try {
        return await read(until);
      } catch (error) {
        signal.throwIfAborted();
        if (triesLeft === 0) throw error;
        await pause(REST_MS);
        signal.throwIfAborted();
      }
    }
  };
  let page = await read();
  let { candles } = page;
  onLoad?.(candles.length);
  for (let pages = 0; pages < MOST_PAGES; pages++) {
    const oldest = candles[0]?.time;
    if (oldest === undefined || oldest <= knownTime || candles.length >= targetBars || !page.isFull) break;
    try {
      page = await readOlder(oldest);
    } catch (error) {
      signal.throwIfAborted();
      console.warn('[replay] older candles did not come:', error);
      break;
    }
    const before = candles.length;
    candles = mergeCandles(page.candles, candles);
    if (candles.length === before) break;
    onLoad?.(candles.length);
  }
  return candles;
}
