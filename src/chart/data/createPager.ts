import { withTimeLimit } from '#base/withTimeLimit';
import type { BarRange } from '#charting/View';
import type { UnixSeconds } from '#records/units';

/** Older bars are loaded when no more than this many are left of the view. */
const NEAR_BARS = 50;
const SETTLE_MS = 300;
const PATIENCE_MS = 15_000;

interface PagerOptions {
  /** Time of the first bar, null without bars. */
  readonly oldest: () => UnixSeconds | null;
  /** Loads the bars before `until` and returns their number. */
  readonly load: (until: UnixSeconds, signal: AbortSignal) => Promise<number>;
}

/** Loads older bars when the user scrolls back to the first ones, one page at a time. */
export function createPager({ oldest, load }: PagerOptions) {
  const life = new AbortController();
  let timer: ReturnType<typeof setTimeout> | undefined;
  let isLoading = false;
  /** Time of the very first bar, once the service has none before it. */
  let begin: UnixSeconds | null = null;

  async function turn(): Promise<void> {
    const until = oldest();
    if (isLoading || until === null || until === begin) return;
    isLoading = true;
    try {
      const count = await withTimeLimit(PATIENCE_MS, (signal) => load(until, signal), life.signal);
      if (count === 0) begin = until;
    } catch (error) {
      if (!life.signal.aborted) console.warn('[chart] older candles did not come:', error);
    } finally {
      isLoading = false;
    }
  }

  return {
    see({ from }: BarRange): void {
      if (from > NEAR_BARS || isLoading) return;
      clearTimeout(timer);
      timer = setTimeout(turn, SETTLE_MS);
    },
    close(): void {
      clearTimeout(timer);
      life.abort();
    },
  };
}
