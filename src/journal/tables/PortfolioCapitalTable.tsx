/*
 * Shows the capital of each exchange as a table that ends in a sum row. `exchangeCapital` merges
 * the account rows and the bot balances into one entry per exchange, and the slot filter then
 * narrows that list. The narrowed list feeds the reset control, the table body and the sum row, so
 * all three speak of the same exchanges. The totals from the props go to the sum row unchanged.
 */
import { useTranslate } from '#i18n/useTranslate';
import type { JournalAccountFilter } from '#journal/figures/accountFilter';
import type { CapitalRow, CapitalTotals, JournalSummary } from '#records/journal';
import type { IsoTime } from '#records/units';
import { Panel, type PanelProps } from '#ui/Panel';
import { PanelHead } from '#ui/PanelHead';
import { Table } from '#ui/Table';
import { CapitalReset } from './CapitalReset';
import { CapitalRows } from './CapitalRows';
import { CapitalSum } from './CapitalSum';
import { exchangeCapital, hasBots } from './exchangeCapital';
import { useCapitalColumns } from './useCapitalColumns';
import './capitalTable.css';

interface PortfolioCapitalTableProps {
  readonly rows: readonly CapitalRow[];
  /** Total of the main accounts. */
  readonly total?: CapitalTotals | undefined;
  /** Total of main and bot accounts. */
  readonly totalAll?: CapitalTotals | undefined;
  /**
   * Only the first ten characters, the date, are shown. Without it a general subtitle takes the
   * place of the dated one.
   */
  readonly registeredAt?: IsoTime | null | undefined;
  readonly botBalances?: JournalSummary['trailing_bot_balances'];
  /** Says from when on the figures count. */
  readonly basisBadge?: string;
  readonly hideReset?: boolean;
  readonly slotFilter?: JournalAccountFilter;
  readonly span?: PanelProps['span'];
}

/**
 * Message for each filter when no exchange is left, so that a filter that hides everything reads
 * differently from having no accounts. Each filter value needs a key here.
 */
const EMPTY = {
  all: 'journal.capital.empty',
  bot: 'journal.capital.emptyFilterBot',
  manual: 'journal.capital.emptyFilterManual',
};

/** Starting capital, equity and profit of each exchange account. */
export function PortfolioCapitalTable(props: PortfolioCapitalTableProps) {
  const {
    rows,
    total,
    totalAll,
    registeredAt,
    botBalances,
    basisBadge,
    hideReset,
    slotFilter = 'all',
    span = 4,
  } = props;
  const t = useTranslate();
  // Ends of translation keys below 'journal.capital.', in the order of the header cells. They also
  // serve as React keys, so they must differ from each other.
  const columns = ['colExchange', ...useCapitalColumns()];
  // The filter picks exchanges, not accounts: one with both a main and a bot account passes 'bot'
  // and 'manual' alike and keeps both. That is why the filter is handed on to the rows and the sum
  // as well.
  const exchanges = exchangeCapital(rows, botBalances).filter(
    (each) => slotFilter === 'all' || (slotFilter === 'bot' ? hasBots(each) : each.manual),
  );
  return (
    <Panel span={span} className="capital-table">
      <PanelHead
        title={t('journal.portfolio.title')}
        end={
          <>
            <span className="mu sm">
              {registeredAt
                ? t('journal.portfolio.sub', { date: registeredAt.slice(0, 10) })
                : t('journal.capital.sub')}
            </span>
            {!hideReset && <CapitalReset exchanges={exchanges} filter={slotFilter} />}
          </>
        }
      >
        <span className="cnt ell">{basisBadge}</span>
      </PanelHead>
      {exchanges.length === 0 ? (
        <div className="list-line">{t(EMPTY[slotFilter])}</div>
      ) : (
        <Table label={t('journal.portfolio.title')}>
          <thead>
            <tr>
              {columns.map((column, index) => (
                <th key={column} className={index > 0 ? 'r' : undefined}>
                  {t(`journal.capital.${column}`)}
                </th>
              ))}
            </tr>
          </thead>
          <tbody>
            {exchanges.map((each) => (
              <CapitalRows key={each.exchange} of={each} filter={slotFilter} />
            ))}
            <CapitalSum exchanges={exchanges} filter={slotFilter} total={total} totalAll={totalAll} />
          </tbody>
        </Table>
      )}
    </Panel>
  );
}
