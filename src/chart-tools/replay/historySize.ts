import { DAY } from '#base/durations';
import { CANDLE_LIMIT } from '#base/settings';
import { timeframeSeconds } from '#engines/candles/timeframeSeconds';
import type { Candle } from '#records/market';
import type { TimeframeCode } from '#records/units';
import type { ReplayPolicy } from '#records/zones';

const USUAL_MOST_BARS = 40_000;

const barSeconds = (tf: TimeframeCode) => (tf === 'M' ? 30 * DAY : timeframeSeconds(tf));

const wantedBars = (tf: TimeframeCode, { history_scope_days: days }: ReplayPolicy) =>
  days ? Math.ceil((days * DAY) / barSeconds(tf)) : Number.POSITIVE_INFINITY;

/** Most bars that are downloaded, for any timeframe. */
export const mostBars = (policy: ReplayPolicy | undefined): number => policy?.max_bars_safety || USUAL_MOST_BARS;

/** Number of bars to download for a timeframe. */
export const targetBars = (tf: TimeframeCode, policy: ReplayPolicy | undefined): number =>
  policy ? Math.min(wantedBars(tf, policy), mostBars(policy)) : CANDLE_LIMIT;

/** Whether a history would reach further back without the limit. */
export const isCapped = (tf: TimeframeCode, count: number, policy: ReplayPolicy | undefined): boolean =>
  policy !== undefined && wantedBars(tf, policy) > mostBars(policy) && count >= mostBars(policy);

/** Whether a newer bar has closed since the last one. */
export const isStale = (tf: TimeframeCode, candles: readonly Candle[], now = Date.now()): boolean =>
  now / 1000 - (candles.at(-1)?.time ?? 0) >= 2 * barSeconds(tf);
