import { journalSummaryQuery } from '#core/data/journal';
import { useServiceQuery } from '#core/query/useServiceQuery';
import type { JournalAccountFilter } from '#journal/figures/accountFilter';
import { daysOfMonth } from '#journal/figures/days';
import type { DayText } from '#records/units';
import { DayCalendar, type DayCalendarProps } from './DayCalendar';
import { LoadingResults } from './LoadingResults';

interface OpenedMonthProps extends Omit<DayCalendarProps, 'days'> {
  /** First day of the month. */
  readonly month: DayText;
  readonly account: JournalAccountFilter;
}

/** Calendar of a month within a year. A year's summary has no days, so the month's summary is loaded. */
export function OpenedMonth({ month, account, byDay, ...calendar }: OpenedMonthProps) {
  const { data, isPending, isPlaceholderData } = useServiceQuery(
    journalSummaryQuery('monthly', month, { account, on: byDay === undefined }),
  );
  // While the summary is loading, `data` still holds the one of another month.
  if (!byDay && (isPending || isPlaceholderData)) return <LoadingResults />;
  return <DayCalendar {...calendar} days={daysOfMonth(month)} byDay={byDay ?? data?.by_day} />;
}
