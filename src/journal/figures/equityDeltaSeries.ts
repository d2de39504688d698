import { DAY_MS, MINUTE_MS } from '#base/durations';
import { numberOrNull } from '#base/numberOrNull';
import type { EquityHistory } from '#records/equity';
import type { JournalBot } from '#records/journal';
import { toMs, type UnixMs } from '#records/units';
import { botResults } from './botResults';
import type { DatedTrade } from './DatedTrade';
import type { JournalPeriod } from './days';
import type { EquityChange } from './equityChange';
import { runningSum } from './runningSum';
import { withoutNoise } from './tally';

const MONTH_DAYS = 30.44;

interface Asked {
  readonly period: JournalPeriod;
  /** Minutes that the user's time zone is ahead of UTC in this period. */
  readonly offset: number;
  readonly history: Partial<EquityHistory> | undefined;
  readonly change: EquityChange;
  /** All trades and bots, unfiltered: the equity belongs to the whole account. */
  readonly entries: readonly DatedTrade[];
  readonly bots: readonly JournalBot[];
  readonly now: UnixMs;
}

/**
 * Number of steps of the curve: hours of a day, four hours each in a week, days of a month, months of longer periods.
 */
function stepsOf(period: JournalPeriod, length: number): number {
  if (period === 'daily') return 24;
  if (period === 'weekly') return 42;
  const days = length / DAY_MS;
  const steps = Math.round(period === 'monthly' ? days : days / MONTH_DAYS);
  return Number.isFinite(steps) ? Math.max(2, steps) : 2;
}

/** Midnight in the user's time zone; -Infinity without a valid day. */
const startOfDay = (day: string | null, offset: number): UnixMs =>
  /^\d{4}-\d\d-\d\d$/.test(day ?? '') ? Date.parse(`${day}T00:00:00Z`) - offset * MINUTE_MS : -Infinity;

/**
 * Change of the equity since the start of a period; the last value equals the change shown beside the curve. Where the
 * service has not recorded the equity from the start, the curve sums closed trades instead.
 */
export function equityDeltaSeries({ period, offset, history, change, entries, bots, now }: Asked): readonly number[] {
  const [opened, end] = [Date.parse(history?.window_start ?? ''), Date.parse(history?.window_end ?? '')];
  const start = Math.max(opened, startOfDay(change.since, offset));
  const steps = stepsOf(period, end - start);
  const step = end > start ? (end - start) / steps : Number.NaN;

  const points = (history?.points ?? []).map(numberOrNull).filter((point) => point !== null);
  const [first] = points;
  const isFollowed = Date.parse(history?.data_from ?? '') <= start + step;
  let series: readonly number[];
  if (isFollowed && first !== undefined && points.length > 1) {
    const base = change.capital === null ? first : change.capital - (numberOrNull(history?.net_flow_usd) ?? 0);
    series = points.map((point) => withoutNoise(point - base));
  } else {
    const results: number[] = Array.from({ length: steps }, () => 0);
    const add = (time: UnixMs, pnl: unknown) => {
      const index = Math.floor((time - start) / step);
      const before = results[index];
      if (before !== undefined) results[index] = before + (numberOrNull(pnl) ?? 0);
    };
    for (const { closed, trade } of entries) if (closed) add(closed.wallClock - offset * MINUTE_MS, trade.pnl);
    for (const [time, pnl] of botResults(bots)) add(toMs(time), pnl);
    const passed = Math.floor((now - start) / step) + 1;
    series = runningSum(results.slice(0, Number.isNaN(passed) ? steps : Math.max(1, passed)));
  }
  return change.amount === null ? series : [...series.slice(0, -1), change.amount];
}
