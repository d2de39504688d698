/*
 * Draws one waiting order as a table row, with the cells and their sequence set by the column list
 * it is given. Each column name maps to a function that builds its cell. Live prices don't come in
 * as a prop: the distance inside the pair cell reads them from context, which lets the memoised
 * row skip market updates. Editing and cancelling are passed up to the caller with the order.
 */
import { Fragment, memo, type ReactNode } from 'react';
import { RowSource } from '#blocks/trades/RowSource';
import type { ListedOrder } from '#core/data/trading/settlingStore';
import { formatPrice } from '#core/format/prices';
import { formatQuantity } from '#core/format/quantities';
import { useTranslate } from '#i18n/useTranslate';
import { RowPair } from '#trade/positions/RowPair';
import { Button } from '#ui/Button';
import { OrderDistance } from './OrderDistance';
import { OrderState } from './OrderState';
import { type OrderColumn, PHONE_COLUMNS } from './orderColumns';
import { targetsOfOrder } from './targetsOfOrder';

interface OrderRowProps {
  readonly order: ListedOrder;
  /**
   * Compared by identity, both by `memo` and for the sequence of the buttons, so pass the shared
   * constant and not a copy.
   */
  readonly columns: readonly OrderColumn[];
  /** True while any order is being cancelled: only one can be at a time. */
  readonly isCancelling: boolean;
  /**
   * Must keep its identity between renders, like `onCancel`; a new function each time would make
   * `memo` useless.
   */
  readonly onEdit: (order: ListedOrder) => void;
  readonly onCancel: (order: ListedOrder) => void;
}

/** A waiting order. When the market moves, only its distance renders again. */
export const OrderRow = memo(function OrderRow({ order, columns, isCancelling, onEdit, onCancel }: OrderRowProps) {
  const t = useTranslate();
  const { pair, exchange, direction, source, settling, bot_managed, qty, price, sl } = order;
  // The first target is shown and the rest are counted. Targets 110, 120 and 130 give the price of
  // 110 followed by +2, with all three in the title.
  const [target, ...more] = targetsOfOrder(order);
  // Functions rather than elements, so only cells of the columns in use are built. The Record type
  // makes the compiler demand an entry for each column name.
  const cells: Readonly<Record<OrderColumn, () => ReactNode>> = {
    pair: () => <RowPair pair={pair} exchange={exchange} side={direction} detail={<OrderDistance order={order} />} />,
    type: () => (
      <td>
        <OrderState order={order} />
      </td>
    ),
    source: () => <td>{source ? <RowSource of={source} /> : <span className="mu">—</span>}</td>,
    qty: () => <td className="r">{formatQuantity(qty, 4)}</td>,
    price: () => <td className="r">{formatPrice(price)}</td>,
    exits: () => (
      <td className="r">
        <span className="dnq">{formatPrice(sl)}</span> <span className="mu">·</span>{' '}
        <span
          className="upq"
          title={
            more.length > 0
              ? t('positionsCard.moreTargets', { targets: [target, ...more].map(formatPrice).join(' / ') })
              : undefined
          }
        >
          {formatPrice(target)}
          {more.length > 0 && ` +${more.length}`}
        </span>
      </td>
    ),
    // `actions` is a function declaration further down, after the return. It is hoisted, so it can
    // be called from here.
    actions: () => <td className="actions">{actions()}</td>,
  };
  return (
    <tr>
      {columns.map((column) => (
        <Fragment key={column}>{cells[column]()}</Fragment>
      ))}
    </tr>
  );

  function actions() {
    // While an order settles, a text takes the place of both buttons, so it can be neither edited
    // nor cancelled from its row.
    if (settling) {
      return (
        <span className="mu" title={t('positionsCard.orderSettlingCancelTitle')}>
          {t('positionsCard.settlingActionText')}
        </span>
      );
    }
    // For an order that no bot manages this is false, which React draws as nothing, leaving cancel
    // alone.
    const edit = bot_managed && (
      <Button
        key="edit"
        look="quiet"
        size="sm"
        about={`${pair} ${exchange}`}
        title={t('positionsCard.editLimitBtnTitle')}
        onClick={() => onEdit(order)}
      >
        {t('ui.edit')}
      </Button>
    );
    const cancel = (
      <Button
        key="cancel"
        look="quietDanger"
        size="sm"
        about={`${pair} ${exchange}`}
        title={t('positionsCard.cancelOrderTitleAria', { pair })}
        disabled={isCancelling}
        onClick={() => onCancel(order)}
      >
        {t('positionsCard.cancelPendingBtn')}
      </Button>
    );
    // Phones get cancel first, other widths edit first. The buttons have keys because they are
    // returned as an array.
    return columns === PHONE_COLUMNS ? [cancel, edit] : [edit, cancel];
  }
});
