import { useTranslate } from '#i18n/useTranslate';
import type { JournalAccountFilter } from '#journal/figures/accountFilter';
import type { CapitalRow, CapitalTotals, JournalSummary } from '#records/journal';
import type { IsoTime } from '#records/units';
import { Panel, type PanelProps } from '#ui/Panel';
import { PanelHead } from '#ui/PanelHead';

interface PortfolioCapitalTableProps {
  readonly rows: readonly CapitalRow[];
  /** Of the main accounts. */
  readonly total?: CapitalTotals | undefined;
  /** Of main and bot accounts. */
  readonly totalAll?: CapitalTotals | undefined;
  readonly registeredAt?: IsoTime | null | undefined;
  readonly botBalances?: JournalSummary['trailing_bot_balances'];
  /** From when on the figures count, in words. */
  readonly basisBadge?: string;
  readonly hideReset?: boolean;
  readonly slotFilter?: JournalAccountFilter;
  readonly span?: PanelProps['span'];
}

/** What each exchange account began with, and what has come of it. */
export function PortfolioCapitalTable({ basisBadge, span = 4 }: PortfolioCapitalTableProps) {
  const t = useTranslate();
  return (
    <Panel span={span} aria-label={t('journal.portfolio.title')}>
      <PanelHead title={t('journal.portfolio.title')}>
        <span className="mu">{basisBadge}</span>
      </PanelHead>
    </Panel>
  );
}
