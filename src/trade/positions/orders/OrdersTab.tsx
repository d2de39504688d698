import { useState } from 'react';
import { useConfirmDanger } from '#blocks/confirm-danger/useConfirmDanger';
import { cancelOrderMutation, ordersQuery } from '#core/data/trading/orders';
import { tradingAccess } from '#core/data/tradingAccess';
import { useLivePriceLookup } from '#core/data/useLivePriceLookup';
import { formatDecimals } from '#core/format/decimals';
import { formatPrice } from '#core/format/prices';
import { errorToMessage } from '#core/query/errorToMessage';
import { useLiveValue } from '#core/query/liveValue';
import { useServiceMutation } from '#core/query/useServiceMutation';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { useTranslate } from '#i18n/useTranslate';
import type { Order } from '#records/trading';
import { EmptyState } from '#ui/EmptyState';
import { ListStates } from '#ui/ListStates';
import { Table } from '#ui/Table';
import { EditLimit } from './EditLimit';
import { LimitFailureBanners } from './LimitFailureBanners';
import { nearestFirst } from './nearestFirst';
import { OrderRow } from './OrderRow';
import { RejectedOrdersStrip } from './RejectedOrdersStrip';
import './ordersTab.css';

interface Edited {
  readonly order: Order;
  /** Each opening begins anew. */
  readonly number: number;
  readonly isOpen: boolean;
}

/** Orders that wait for their price, and those that the exchange did not take. */
export function OrdersTab() {
  const t = useTranslate();
  const request = useServiceQuery(ordersQuery('pending'));
  const orders = request.data?.data;
  const access = useLiveValue(tradingAccess);
  const priceOf = useLivePriceLookup(orders?.map(({ exchange }) => exchange) ?? []);
  const cancel = useServiceMutation(cancelOrderMutation);
  const { confirm, confirmDangerHost } = useConfirmDanger();
  const [edited, setEdited] = useState<Edited | null>(null);

  const edit = (order: Order) => setEdited((last) => ({ order, number: (last?.number ?? 0) + 1, isOpen: true }));

  async function confirmCancelOrder({ id, pair, exchange, direction, qty, price }: Order): Promise<void> {
    const isConfirmed = await confirm({
      title: t('positionsCard.confirmCancelOrderTitle'),
      pair,
      side: direction,
      fields: [
        { k: t('positionsCard.kvExchange'), v: exchange },
        { k: t('positionsCard.confirmFieldSide'), v: direction === 'long' ? 'LONG' : 'SHORT', tone: direction },
        { k: t('positionsCard.confirmFieldQtyPrice'), v: `${formatDecimals(qty, 4)} @ ${formatPrice(price)}` },
      ],
      consequences: [t('positionsCard.confirmCancelOrderConsequence')],
      confirmLabel: t('positionsCard.confirmCancelLabel'),
      cancelLabel: t('positionsCard.confirmBackLabel'),
    });
    if (isConfirmed) cancel.run({ orderId: id, symbol: pair, exchange });
  }

  if (access === 'none') return <EmptyState title={t('positionsCard.needApiKey')} />;
  return (
    <>
      <div className="order-notices scroll">
        <LimitFailureBanners orders={orders ?? []} />
        <RejectedOrdersStrip />
      </div>
      <ListStates
        items={orders}
        request={request}
        loading={t('positionsCard.loadingOrders')}
        failed={`${t('positionsCard.ordersLoadError')} ${errorToMessage(request.error, t('positionsCard.unknownError'))}`}
        empty={<EmptyState title={t('positionsCard.noPendingOrders')} />}
      >
        {(rows) => (
          <Table label={t('positionsCard.tabOpenOrders')} tall>
            <thead>
              <tr>
                <th>{t('positionsCard.kvPair')}</th>
                <th>{t('positionsCard.colType')}</th>
                <th>{t('positionsCard.colSource')}</th>
                <th className="r">{t('positionsCard.colQty')}</th>
                <th className="r">{t('positionsCard.colPrice')}</th>
                <th className="r">{t('positionsCard.colSlTp')}</th>
                <th>
                  <span className="vh">{t('positionsCard.colActions')}</span>
                </th>
              </tr>
            </thead>
            <tbody>
              {nearestFirst(rows, priceOf).map(({ order, distance }) => (
                <OrderRow
                  key={order.id}
                  order={order}
                  distance={distance}
                  isCancelling={cancel.pending}
                  onEdit={() => edit(order)}
                  onCancel={() => confirmCancelOrder(order)}
                />
              ))}
            </tbody>
          </Table>
        )}
      </ListStates>
      {orders && request.data?.cursor_next && (
        <p className="list-line">{t('positionsCard.ordersTruncated', { n: orders.length })}</p>
      )}
      {edited && (
        <EditLimit
          key={edited.number}
          open={edited.isOpen}
          onClose={() => setEdited((last) => (last?.number === edited.number ? { ...last, isOpen: false } : last))}
          order={edited.order}
          current={orders?.find(({ id }) => id === edited.order.id) ?? null}
        />
      )}
      {confirmDangerHost}
    </>
  );
}
