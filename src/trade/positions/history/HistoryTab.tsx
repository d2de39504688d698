import { translate } from '#i18n/catalogue';
import { useTranslate } from '#i18n/useTranslate';
import type { JournalTrade } from '#records/journal';
import { ColumnTable } from '#ui/ColumnTable';
import { EmptyState } from '#ui/EmptyState';
import { usePhoneWidth } from '#ui/usePhoneWidth';
import { useRowDialog } from '#ui/useRowDialog';
import { HistoryFilters } from './HistoryFilters';
import { HISTORY_COLUMNS } from './historyColumns';
import { TradeDetail } from './TradeDetail';
import { useHistory } from './useHistory';

/** First columns on phones: the result is visible without scrolling sideways. */
const FIRST_ON_PHONES = ['pair', 'pnl'];

const idOf = ({ id }: JournalTrade) => id;
const openLabel = ({ pair }: JournalTrade) => `${translate('positionsCard.viewTradeDetailTitle')} ${pair}`;

/** The year's closed trades, and the result of each. */
export function HistoryTab() {
  const t = useTranslate();
  // A position that was just closed must be in the list, even if no events arrive.
  const { request, trades, shown, filter } = useHistory('always');
  const { opened, open, close } = useRowDialog<JournalTrade>();
  return (
    <>
      {trades && trades.length > 0 && <HistoryFilters trades={trades} filter={filter} />}
      <ColumnTable
        label={t('positionsCard.tabHistory')}
        columns={HISTORY_COLUMNS}
        first={usePhoneWidth() ? FIRST_ON_PHONES : undefined}
        items={shown}
        keyOf={idOf}
        request={request}
        loading={t('positionsCard.loadingHistory')}
        failed={t('positionsCard.historyLoadError')}
        empty={
          <EmptyState title={t(trades?.length ? 'positionsCard.noHistoryMatch' : 'positionsCard.noClosedTrades')} />
        }
        openLabel={openLabel}
        onOpen={open}
      />
      {opened && <TradeDetail key={opened.number} open={opened.isOpen} onClose={close} trade={opened.about} />}
    </>
  );
}
