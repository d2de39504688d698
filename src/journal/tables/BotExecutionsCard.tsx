import { journalBotsQuery } from '#core/data/journal';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { useTranslate } from '#i18n/useTranslate';
import type { JournalPeriod } from '#journal/figures/days';
import type { DayText } from '#records/units';
import { Panel } from '#ui/Panel';
import { PanelHead } from '#ui/PanelHead';

interface BotExecutionsCardProps {
  readonly period: JournalPeriod;
  /** Any day of the period. */
  readonly date: DayText;
}

/** What the bots closed by themselves. */
export function BotExecutionsCard({ period, date }: BotExecutionsCardProps) {
  const t = useTranslate();
  const { data: report } = useServiceQuery(
    journalBotsQuery(period, period === 'yearly' ? `${date.slice(0, 4)}-01-01` : date),
  );
  if (!report || report.bots.length === 0) return null;
  return (
    <Panel span={8} aria-label={t('journal.bots.title')}>
      <PanelHead title={t('journal.bots.title')} />
    </Panel>
  );
}
