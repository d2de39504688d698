import { useEffect } from 'react';
import { useTranslate } from '#i18n/useTranslate';
import type { JournalTrade } from '#records/journal';
import { EmptyState } from '#ui/EmptyState';
import { ListStates } from '#ui/ListStates';
import { LongTableRows } from '#ui/LongTableRows';
import { Table } from '#ui/Table';
import { useRowDialog } from '#ui/useRowDialog';
import { HistoryFilters } from './HistoryFilters';
import { HistoryTradeRow } from './HistoryTradeRow';
import { TradeDetail } from './TradeDetail';
import { useHistory } from './useHistory';
import './historyTab.css';

/** Percent of the table's width: only the rows in sight are drawn, so that the others can't decide it. */
const WIDTHS = [11, 8, 10, 10, 10, 6, 8, 9, 9, 6, 13];

/** The year's closed trades, and what came of each. */
export function HistoryTab() {
  const t = useTranslate();
  const { request, trades, shown, filter } = useHistory();
  const { opened, open, close } = useRowDialog<JournalTrade>();
  const { refetch } = request;
  useEffect(() => {
    // Whoever has just closed a position looks for it here, also when no events are heard.
    refetch();
  }, [refetch]);
  return (
    <>
      {trades && trades.length > 0 && <HistoryFilters trades={trades} filter={filter} />}
      <ListStates
        items={shown}
        request={request}
        loading={t('positionsCard.loadingHistory')}
        failed={t('positionsCard.historyLoadError')}
        empty={
          <EmptyState title={t(trades?.length ? 'positionsCard.noHistoryMatch' : 'positionsCard.noClosedTrades')} />
        }
      >
        {(rows) => (
          <Table label={t('positionsCard.tabHistory')}>
            <colgroup>
              {WIDTHS.map((width, index) => (
                // biome-ignore lint/suspicious/noArrayIndexKey: columns never change places
                <col key={index} style={{ width: `${width}%` }} />
              ))}
            </colgroup>
            <thead>
              <tr>
                <th>{t('positionsCard.kvPair')}</th>
                <th>{t('positionsCard.colSide')}</th>
                <th className="r">{t('positionsCard.colEntry')}</th>
                <th className="r">{t('positionsCard.kvExit')}</th>
                <th className="r">{t('positionsCard.colPnl')}</th>
                <th className="r">{t('positionsCard.kvRr')}</th>
                <th>{t('positionsCard.colOutcome')}</th>
                <th>{t('positionsCard.kvExchange')}</th>
                <th className="r">{t('positionsCard.colHold')}</th>
                <th className="r">{t('positionsCard.colR')}</th>
                <th>{t('positionsCard.colClose')}</th>
              </tr>
            </thead>
            <tbody>
              <LongTableRows items={rows} keyOf={({ id }) => id}>
                {(trade) => <HistoryTradeRow trade={trade} onOpen={open} />}
              </LongTableRows>
            </tbody>
          </Table>
        )}
      </ListStates>
      {opened && <TradeDetail key={opened.number} open={opened.isOpen} onClose={close} trade={opened.about} />}
    </>
  );
}
