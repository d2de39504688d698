/*
 * Loads a year and chooses between an error state, a skeleton and the panels. The heat map alone
 * decides which; the remaining queries run through usePeriodData and are handed to YearPanels in
 * whatever state they are. The lens is held here, above the panels, because usePeriodData needs it
 * to narrow the trades.
 */
import { CloudOff } from 'lucide-react';
import type { NavigateTab } from '#blocks/screens/TabScreenProps';
import { journalHeatmapQuery } from '#core/data/journal';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { useTranslate } from '#i18n/useTranslate';
import type { JournalAccountFilter } from '#journal/figures/accountFilter';
import { EmptyState } from '#ui/EmptyState';
import { SkeletonRows } from '#ui/SkeletonRows';
import { PeriodFrame } from './PeriodFrame';
import { useLens } from './useLens';
import { usePeriodData } from './usePeriodData';
import { YearPanels } from './YearPanels';

interface YearlyViewProps {
  readonly year: number;
  readonly acctFilter: JournalAccountFilter;
  readonly onNav: NavigateTab;
}

/** A year. Only its heat map is required; the summary may load later or fail. */
export function YearlyView({ year, acctFilter, onNav }: YearlyViewProps) {
  const t = useTranslate();
  const choice = useLens();
  const { data: heatmap, isError, isPlaceholderData } = useServiceQuery(journalHeatmapQuery(year));
  // Has to come before the early returns, as hooks must run in the same order on every render. It
  // also lets the summary, the log and the bots load alongside the heat map and not after it.
  const data = usePeriodData('yearly', `${year}-01-01`, acctFilter, choice.lens);
  if (isError) return <EmptyState title={t('journal.yearly.error')} icon={CloudOff} />;
  if (!heatmap) return <SkeletonRows rows={18} className="body" label={t('journal.yearly.loading')} />;
  const asked = { year, acctFilter, choice, onNav };
  // data.isLate knows nothing of the heat map, so the placeholder flag of that query is added to
  // it.
  return (
    <PeriodFrame isLate={isPlaceholderData || data.isLate}>
      <YearPanels {...asked} data={data} heatmap={heatmap} />
    </PeriodFrame>
  );
}
