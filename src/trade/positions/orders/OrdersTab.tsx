/*
 * Puts the list of waiting orders together with its notices, prices and edit dialog. The orders'
 * exchanges decide which live prices are looked up; the prices then sort the rows and reach the
 * distance cells through context. Cancelling runs through one mutation shared by all rows, while
 * editing opens a dialog that follows its order in the list by id. Without trading access, a
 * request for an API key replaces everything.
 */
import { useMemo } from 'react';
import { ordersQuery } from '#core/data/trading/orders';
import { tradingAccess } from '#core/data/tradingAccess';
import { useLivePriceLookup } from '#core/data/useLivePriceLookup';
import { useTradingRequest } from '#core/data/useTradingRequest';
import { refusalText } from '#core/format/refusalText';
import { useLiveValue } from '#core/query/liveValue';
import { useServiceMutation } from '#core/query/useServiceMutation';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { useTranslate } from '#i18n/useTranslate';
import type { Order } from '#records/trading';
import { NeedsApiKey } from '#trade/positions/NeedsApiKey';
import { ColumnTable } from '#ui/ColumnTable';
import { EmptyState } from '#ui/EmptyState';
import { useKeptOrder } from '#ui/useKeptOrder';
import { usePhoneWidth } from '#ui/usePhoneWidth';
import { usePointerOver } from '#ui/usePointerOver';
import { useRowDialog } from '#ui/useRowDialog';
import { cancelListed } from './cancelListed';
import { EditLimit } from './EditLimit';
import { LimitFailureBanners } from './LimitFailureBanners';
import { nearestFirst } from './nearestFirst';
import { MarketPrices } from './OrderDistance';
import { FIRST_ON_PHONES, orderColumns } from './orderColumns';
import { RejectedOrdersStrip } from './RejectedOrdersStrip';
import './ordersTab.css';

/**
 * Kept outside the component, so the table gets the same function on each render.
 */
const idOf = ({ id }: Order) => id;

/** Waiting orders, and notices about those that the exchange refused. */
export function OrdersTab() {
  const t = useTranslate();
  const answer = useServiceQuery(ordersQuery('pending'));
  const request = useTradingRequest(answer);
  // Undefined until an answer has arrived, which is not the same as an empty list. The table's
  // items depend on this to tell loading from having no orders.
  const orders = answer.data?.data;
  const access = useLiveValue(tradingAccess);
  const priceOf = useLivePriceLookup(orders?.map(({ exchange }) => exchange) ?? []);
  // One pending flag for the whole list: while a cancellation runs, the cancel buttons of the
  // other rows are disabled too.
  const { run: onCancel, pending: isCancelling } = useServiceMutation(cancelListed);
  // Remembers the order as it was when its row was opened. The dialog also gets the listed order
  // with the same id, or null once it has left the list. `opened.number` is the dialog's key, so a
  // new number mounts it afresh, without texts typed earlier.
  const { opened, open, close } = useRowDialog<Order>();

  const { isOver, handlers } = usePointerOver();
  // Nearness to the market changes with the prices, so rows could trade places under the pointer.
  // `isOver` tells `useKeptOrder` when the pointer is on the list; the handlers that track it sit
  // on the element around the table.
  const rows = useKeptOrder('orders', nearestFirst(orders ?? [], priceOf), isOver);
  // Memoised because new columns would mean new props for the table on each price change. They are
  // rebuilt when `isCancelling` flips, which the buttons need.
  const columns = useMemo(() => orderColumns({ isCancelling, onEdit: open, onCancel }), [isCancelling, open, onCancel]);
  const first = usePhoneWidth() ? FIRST_ON_PHONES : undefined;

  // Has to stay below the hooks. Returning earlier would change how many of them run between
  // renders once access changes, which React doesn't allow.
  if (access === 'none') return <NeedsApiKey />;
  return (
    <>
      <div className="order-notices scroll">
        <LimitFailureBanners orders={orders ?? []} />
        <RejectedOrdersStrip />
      </div>
      <MarketPrices value={priceOf}>
        <div className="order-rows" {...handlers}>
          <ColumnTable
            label={t('positionsCard.tabOpenOrders')}
            tall
            // Columns are as wide as their widest text, so that of any row has to be known.
            mostDrawn={Number.POSITIVE_INFINITY}
            columns={columns}
            first={first}
            keyOf={idOf}
            items={orders && rows}
            request={request}
            loading={t('positionsCard.loadingOrders')}
            failed={`${t('positionsCard.ordersLoadError')} ${refusalText(answer.error, { fallback: t('positionsCard.unknownError') })}`}
            empty={<EmptyState title={t('positionsCard.noPendingOrders')} />}
          />
        </div>
      </MarketPrices>
      {orders && answer.data?.cursor_next && (
        <p className="list-line">{t('positionsCard.ordersTruncated', { n: orders.length })}</p>
      )}
      {opened && (
        <EditLimit
          key={opened.number}
          open={opened.isOpen}
          onClose={close}
          order={opened.about}
          current={orders?.find(({ id }) => id === opened.about.id) ?? null}
        />
      )}
    </>
  );
}
