import type { CapitalTotals, JournalSummary } from '#records/journal';
import type { DayText, Percent } from '#records/units';
import type { JournalPeriod } from './days';

export interface EquityChange {
  readonly amount: number | null;
  readonly roi: Percent | null;
  /** Capital at the start of the period. */
  readonly capital: number | null;
  /** First day with tracked capital, which may be before the period. Null when unknown. */
  readonly since: DayText | null;
}

/** Change of the whole account's equity in a period, from the summary of all trades. */
export function equityChange(summary: JournalSummary | undefined, period: JournalPeriod): EquityChange {
  const totals: CapitalTotals | undefined =
    period === 'all-time'
      ? (summary?.capital_total_all ?? summary?.capital_total)
      : (summary?.capital_total_all_period ?? summary?.capital_total_period);
  const baselines = (summary?.capital_rows ?? []).flatMap(({ baseline_date: date }) =>
    date ? [date.slice(0, 10)] : [],
  );
  return {
    amount: totals?.real_pnl ?? summary?.pnl_usd ?? null,
    roi: (totals ? totals.roi_pct : summary?.pnl_pct) ?? null,
    capital: totals?.modal ?? null,
    since: summary?.capital_period_partial_since ?? baselines.sort()[0] ?? null,
  };
}
