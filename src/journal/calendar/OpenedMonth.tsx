import { journalSummaryQuery } from '#core/data/journal';
import { useServiceQuery } from '#core/query/useServiceQuery';
import type { JournalAccountFilter } from '#journal/figures/accountFilter';
import type { DayText } from '#records/units';
import type { DayCalendarProps } from './DayCalendarProps';
import { LoadingResults } from './LoadingResults';
import { MonthCalendar } from './MonthCalendar';

interface OpenedMonthProps extends DayCalendarProps {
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
  return <MonthCalendar {...calendar} month={month} byDay={byDay ?? data?.by_day} />;
}
