/*
 * Builds the columns of a table of orders, each with a function that draws its cell from one
 * order. The cells keep no state: whether a cancellation is running, and what a press on edit or
 * cancel does, comes from the caller. What a row offers depends on the order itself, since one
 * that is settling has no buttons and one without `bot_managed` cannot be edited.
 */
import { RowSource } from '#blocks/trades/RowSource';
import type { ListedOrder } from '#core/data/trading/settlingStore';
import { formatPrice } from '#core/format/prices';
import { formatQuantity } from '#core/format/quantities';
import { translate } from '#i18n/catalogue';
import { RowActions } from '#trade/positions/RowActions';
import { RowPair } from '#trade/positions/RowPair';
import type { Column } from '#ui/Column';
import { OrderDistance } from './OrderDistance';
import { OrderState } from './OrderState';
import { targetsOfOrder } from './targetsOfOrder';

/** First columns on phones: the price and the cancel button need no scrolling. */
export const FIRST_ON_PHONES = ['pair', 'price', 'actions', 'exits', 'qty'];

interface OrderActions {
  /** True while any order is being cancelled: only one can be at a time. */
  readonly isCancelling: boolean;
  /**
   * Reached only from orders with `bot_managed` set that are not settling.
   */
  readonly onEdit: (order: ListedOrder) => void;
  /**
   * Gets the order as the row last drew it. Nothing is asked in this module, so a question is up
   * to the caller.
   */
  readonly onCancel: (order: ListedOrder) => void;
}

/** When the market moves, only the distance of an order renders again. */
export const orderColumns = ({ isCancelling, onEdit, onCancel }: OrderActions): readonly Column<ListedOrder>[] => [
  {
    id: 'pair',
    head: 'positionsCard.kvPair',
    cell: (order) => (
      <RowPair
        pair={order.pair}
        exchange={order.exchange}
        side={order.direction}
        detail={<OrderDistance order={order} />}
      />
    ),
  },
  { id: 'type', head: 'positionsCard.colType', cell: (order) => <OrderState order={order} /> },
  {
    id: 'source',
    head: 'positionsCard.colSource',
    cell: ({ source }) => (source ? <RowSource of={source} /> : <span className="mu">—</span>),
  },
  { id: 'qty', head: 'positionsCard.colQty', isFigure: true, cell: ({ qty }) => formatQuantity(qty, 4) },
  { id: 'price', head: 'positionsCard.colPrice', isFigure: true, cell: ({ price }) => formatPrice(price) },
  {
    id: 'exits',
    head: 'positionsCard.colSlTp',
    isFigure: true,
    // Shows the stop, then the first target and how many more there are. The rest are in the
    // title, to keep the cell narrow.
    cell: (order) => {
      const targets = targetsOfOrder(order);
      // Three targets give 2, so the first price is followed by "+2". One target gives 0 and none
      // gives -1, and neither adds a count or a title.
      const more = targets.length - 1;
      const all = targets.map(formatPrice).join(' / ');
      return (
        <>
          <span className="dnq">{formatPrice(order.sl)}</span> <span className="mu">·</span>{' '}
          <span className="upq" title={more > 0 ? translate('positionsCard.moreTargets', { targets: all }) : undefined}>
            {formatPrice(targets[0])}
            {more > 0 && ` +${more}`}
          </span>
        </>
      );
    },
  },
  {
    id: 'actions',
    head: 'positionsCard.colActions',
    isActions: true,
    // While an order is settling, a text takes the place of both buttons, so neither callback can
    // be called for it.
    cell: (order) =>
      order.settling ? (
        <span className="mu" title={translate('positionsCard.orderSettlingCancelTitle')}>
          {translate('positionsCard.settlingActionText')}
        </span>
      ) : (
        <RowActions
          about={`${order.pair} ${order.exchange}`}
          edit={
            order.bot_managed
              ? { title: translate('positionsCard.editLimitBtnTitle'), onClick: () => onEdit(order) }
              : null
          }
          end={{
            title: translate('positionsCard.cancelOrderTitleAria', { pair: order.pair }),
            disabled: isCancelling,
            onClick: () => onCancel(order),
            children: translate('positionsCard.cancelPendingBtn'),
          }}
        />
      ),
  },
];
