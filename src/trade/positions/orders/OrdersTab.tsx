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
import { classes } from '#ui/classes';
import { EmptyState } from '#ui/EmptyState';
import { ListStates } from '#ui/ListStates';
import { Table } from '#ui/Table';
import { useKeptOrder } from '#ui/useKeptOrder';
import { usePhoneWidth } from '#ui/usePhoneWidth';
import { usePointerOver } from '#ui/usePointerOver';
import { useRowDialog } from '#ui/useRowDialog';
import { cancelListed } from './cancelListed';
import { EditLimit } from './EditLimit';
import { LimitFailureBanners } from './LimitFailureBanners';
import { nearestFirst } from './nearestFirst';
import { MarketPrices } from './OrderDistance';
import { OrderRow } from './OrderRow';
import { ORDER_COLUMNS, type OrderColumn, PHONE_COLUMNS, WIDE_COLUMNS } from './orderColumns';
import { RejectedOrdersStrip } from './RejectedOrdersStrip';
import './ordersTab.css';

const FIGURES: ReadonlySet<OrderColumn> = new Set(['qty', 'price', 'exits']);

/** Waiting orders, and notices about those that the exchange refused. */
export function OrdersTab() {
  const t = useTranslate();
  const answer = useServiceQuery(ordersQuery('pending'));
  const request = useTradingRequest(answer);
  const orders = answer.data?.data;
  const access = useLiveValue(tradingAccess);
  const priceOf = useLivePriceLookup(orders?.map(({ exchange }) => exchange) ?? []);
  const cancel = useServiceMutation(cancelListed);
  const { opened, open, close } = useRowDialog<Order>();

  const { isOver, handlers } = usePointerOver();
  const rows = useKeptOrder('orders', nearestFirst(orders ?? [], priceOf), isOver);
  const columns = usePhoneWidth() ? PHONE_COLUMNS : WIDE_COLUMNS;

  if (access === 'none') return <NeedsApiKey />;
  return (
    <>
      <div className="order-notices scroll">
        <LimitFailureBanners orders={orders ?? []} />
        <RejectedOrdersStrip />
      </div>
      <MarketPrices value={priceOf}>
        <ListStates
          items={orders && rows}
          request={request}
          loading={t('positionsCard.loadingOrders')}
          failed={`${t('positionsCard.ordersLoadError')} ${refusalText(answer.error, { fallback: t('positionsCard.unknownError') })}`}
          empty={<EmptyState title={t('positionsCard.noPendingOrders')} />}
        >
          {(listed) => (
            <Table label={t('positionsCard.tabOpenOrders')} tall>
              <thead>
                <tr>
                  {columns.map((column) => (
                    <th key={column} className={classes(`col-${column}`, FIGURES.has(column) && 'r')}>
                      {column === 'actions' ? (
                        <span className="vh">{t(ORDER_COLUMNS.actions)}</span>
                      ) : (
                        t(ORDER_COLUMNS[column])
                      )}
                    </th>
                  ))}
                </tr>
              </thead>
              <tbody {...handlers}>
                {listed.map((order) => (
                  <OrderRow
                    key={order.id}
                    order={order}
                    columns={columns}
                    isCancelling={cancel.pending}
                    onEdit={open}
                    onCancel={cancel.run}
                  />
                ))}
              </tbody>
            </Table>
          )}
        </ListStates>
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
