import { journalSummaryQuery } from '#core/data/journal';
import { useServiceQuery } from '#core/query/useServiceQuery';
import type { JournalAccountFilter } from '#journal/figures/accountFilter';
import { daysOfMonth } from '#journal/figures/days';
import type { DayText } from '#records/units';
import { DayCalendar, type DayCalendarProps } from './DayCalendar';
import { LoadingResults } from './LoadingResults';

interface OpenedMonthProps extends Omit<DayCalendarProps, 'days'> {
  /** Its first day. */
  readonly month: DayText;
  readonly account: JournalAccountFilter;
}

/** The days of a month, which a year's figures leave out. */
export function OpenedMonth({ month, account, byDay, ...calendar }: OpenedMonthProps) {
  const { data, isPending, isPlaceholderData } = useServiceQuery(
    journalSummaryQuery('monthly', month, { account, on: byDay === undefined }),
  );
  // Until it has come, the answer about the last month stands in for it.
  if (!byDay && (isPending || isPlaceholderData)) return <LoadingResults />;
  return <DayCalendar {...calendar} days={daysOfMonth(month)} byDay={byDay ?? data?.by_day} />;
}
