/*
 * Renders the closing row of the capital table. For a single kind of account the sum is built from
 * the exchanges, and for all accounts `wholeTotal` combines them with the two totals passed in.
 * The combined row can expand into its main and bot parts if there is bot money to show.
 */
import { useState } from 'react';
import { useTranslate } from '#i18n/useTranslate';
import type { JournalAccountFilter } from '#journal/figures/accountFilter';
import type { CapitalTotals } from '#records/journal';
import { ExpandableRow } from '#ui/ExpandableRow';
import { CapitalCells } from './CapitalCells';
import { botPart, botTotal, slotTotal, wholeTotal } from './capitalTotals';
import type { ExchangeCapital } from './exchangeCapital';

interface CapitalSumProps {
  readonly exchanges: readonly ExchangeCapital[];
  readonly filter: JournalAccountFilter;
  readonly total: CapitalTotals | undefined;
  readonly totalAll: CapitalTotals | undefined;
}

/** Total of the shown accounts. With bot accounts among them, the row expands into main and bot accounts. */
export function CapitalSum({ exchanges, filter, total, totalAll }: CapitalSumProps) {
  const t = useTranslate();
  // Declared before the early returns, as hooks must be. The row also remembers that it was open
  // when the filter changes and returns to 'all' while the component stays mounted.
  const [isOpen, setIsOpen] = useState(false);

  // `total` and `totalAll` play no part under a filter for one kind of account.
  if (filter !== 'all') {
    return (
      <tr>
        <th scope="row">
          <b>{t(filter === 'bot' ? 'journal.portfolio.totalBot' : 'journal.portfolio.totalManual')}</b>
        </th>
        <CapitalCells of={slotTotal(exchanges, filter)} strong />
      </tr>
    );
  }

  const sum = wholeTotal(exchanges, total, totalAll);
  if (!sum) return null;
  const hasBotMoney = botTotal(exchanges) > 0;
  const name = t('journal.capital.total');
  // Without bot money the parts would only repeat the sum, and without `total` there would be no
  // figures for the main part.
  if (!hasBotMoney || !total) {
    return (
      <tr>
        <th scope="row">
          <b>{name}</b>
        </th>
        <CapitalCells of={sum} strong />
      </tr>
    );
  }
  // `detail` is null because the parts are table rows of their own, placed after the expandable
  // one so that their cells line up with its columns.
  return (
    <>
      <ExpandableRow
        head={<b title={t('journal.portfolio.totalClickHint')}>{name}</b>}
        isOpen={isOpen}
        onToggle={setIsOpen}
        detail={null}
      >
        <CapitalCells of={sum} strong />
      </ExpandableRow>
      {isOpen && (
        <>
          <tr>
            <th scope="row" className="part">
              {t('journal.portfolio.mainRow')}
            </th>
            <CapitalCells of={total} />
          </tr>
          <tr>
            <th scope="row" className="part">
              {t('journal.portfolio.botRow')}
            </th>
            <CapitalCells of={botPart(exchanges)} />
          </tr>
        </>
      )}
    </>
  );
}
