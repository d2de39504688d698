/*
 * Shows the capital of one exchange in up to two table rows. The filter picks the main account,
 * the bot account or both, and the figures themselves are left to `CapitalCells`.
 */
import { useTranslate } from '#i18n/useTranslate';
import type { JournalAccountFilter } from '#journal/figures/accountFilter';
import type { CapitalRow } from '#records/journal';
import { CapitalCells } from './CapitalCells';
import { botEquity, type ExchangeCapital, hasBots } from './exchangeCapital';

interface CapitalRowsProps {
  readonly of: ExchangeCapital;
  readonly filter: JournalAccountFilter;
}

/** Rows for the main account of an exchange and, below it, its bot account. */
export function CapitalRows({ of: accounts, filter }: CapitalRowsProps) {
  const t = useTranslate();
  const { exchange, manual, bot } = accounts;
  const name = exchange.toUpperCase();
  const botRow = t('journal.portfolio.botRow');
  // Keeps the first ten characters, the length of a date written as year, month and day.
  const since = (row: CapitalRow | undefined) =>
    row?.baseline_date && <small>{t('journal.kpi.pctSince', { date: row.baseline_date.slice(0, 10) })}</small>;
  // The main row appears even without data and then says that there is no equity, while the bot
  // row needs `hasBots`. The note about deposits requires `flows_supported` to be exactly false;
  // when it is undefined, the figure stays. In the bot row, `botEquity` replaces the equity of the
  // stored row, and the other figures remain.
  return (
    <>
      {filter !== 'bot' && (
        <tr>
          <th scope="row">
            <b>{name}</b> {since(manual)}
          </th>
          <CapitalCells
            of={manual}
            noEquity={t('journal.capital.noEquity')}
            deposits={manual?.flows_supported === false && t('journal.capital.noFlowSync')}
          />
        </tr>
      )}
      {filter !== 'manual' && hasBots(accounts) && (
        <tr>
          <th scope="row" className={filter === 'bot' ? undefined : 'part'}>
            {filter === 'bot' ? <b>{`${name} · ${botRow}`}</b> : botRow} {since(bot)}
          </th>
          <CapitalCells of={{ ...bot, equity_now: botEquity(accounts) }} missing={t('journal.portfolio.botRowTip')} />
        </tr>
      )}
    </>
  );
}
