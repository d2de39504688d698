import type { NavigateTab } from '#blocks/screens/TabScreenProps';
import { useTranslate } from '#i18n/useTranslate';
import type { JournalAccountFilter } from '#journal/figures/accountFilter';
import type { JournalPeriod } from '#journal/figures/days';
import type { DayText } from '#records/units';
import { FailedState } from '#ui/FailedState';
import { SkeletonRows } from '#ui/SkeletonRows';
import { PeriodFrame } from './PeriodFrame';
import { PeriodPanels } from './PeriodPanels';
import { useLens } from './useLens';
import { usePeriodData } from './usePeriodData';

const LOADING = {
  daily: 'journal.daily.loading',
  weekly: 'journal.weekly.loading',
  monthly: 'journal.monthly.loading',
  'all-time': 'journal.daily.loading',
} as const;

interface PeriodViewProps {
  readonly period: Exclude<JournalPeriod, 'yearly'>;
  readonly date: DayText;
  readonly acctFilter: JournalAccountFilter;
  readonly onNav: NavigateTab;
  readonly onOpenDay: (day: DayText) => void;
}

/** A day, a week, a month or all time. Only the summary is required; other missing data is shown as empty. */
export function PeriodView({ period, date, acctFilter, onNav, onOpenDay }: PeriodViewProps) {
  const t = useTranslate();
  const choice = useLens();
  const data = usePeriodData(period, date, acctFilter, choice.lens);
  const { data: summary, isError, isFetching, refetch } = data.summary;
  if (summary) {
    const asked = { period, date, acctFilter, choice, onNav, onOpenDay };
    return (
      <PeriodFrame isLate={data.isLate}>
        <PeriodPanels {...asked} data={data} summary={summary} />
      </PeriodFrame>
    );
  }
  if (isError)
    return <FailedState title={t('journal.summaryLoadError')} retrying={isFetching} onRetry={() => refetch()} />;
  // Enough rows to fill the window: panels below would otherwise be seen jumping down.
  return <SkeletonRows rows={18} className="body" label={t(LOADING[period])} />;
}
