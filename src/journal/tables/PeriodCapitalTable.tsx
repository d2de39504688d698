/*
 * Feeds the period figures of a summary into the table that also shows capital in general. Rows
 * and both totals are taken from the period fields together, so that the total belongs to the rows
 * above it. The reset menu is hidden here.
 */
import { useTranslate } from '#i18n/useTranslate';
import type { JournalAccountFilter } from '#journal/figures/accountFilter';
import { formatShortDate } from '#journal/figures/days';
import type { JournalSummary } from '#records/journal';
import type { PanelProps } from '#ui/Panel';
import { PortfolioCapitalTable } from './PortfolioCapitalTable';

interface PeriodCapitalTableProps {
  readonly summary: JournalSummary;
  /** Says from when on the figures count. */
  readonly basisBadge: string;
  readonly slotFilter: JournalAccountFilter;
  readonly span?: PanelProps['span'];
}

/** Capital within a period. Renders nothing when the summary has no rows for it. */
export function PeriodCapitalTable({ summary, basisBadge, slotFilter, span = 4 }: PeriodCapitalTableProps) {
  const t = useTranslate();
  const { capital_rows_period: rows, capital_period_partial_since: partialSince } = summary;
  if (!rows || rows.length === 0) return null;
  // Added to the end of the badge when the figures cover only a part of the period; otherwise the
  // badge stays as it came.
  const since = partialSince ? ` · ${t('journal.period.partialSince', { date: formatShortDate(partialSince) })}` : '';
  return (
    <PortfolioCapitalTable
      rows={rows}
      total={summary.capital_total_period}
      totalAll={summary.capital_total_all_period}
      registeredAt={summary.capital_registered_at}
      basisBadge={basisBadge + since}
      slotFilter={slotFilter}
      span={span}
      hideReset
    />
  );
}
