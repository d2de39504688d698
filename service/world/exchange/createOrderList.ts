import type { OrdersPage } from '#records/trading';
import { refuse } from '#service/http';
import { isWanted } from '#service/world/isWanted';
import { orderRecord, type PlacedOrder } from './PlacedOrder';

interface OrderFilter {
  readonly status?: string;
  readonly exchange?: string;
  readonly pair?: string;
}

const isWaiting = ({ status }: PlacedOrder) => status === 'pending' || status === 'submitted';

/** All orders of an account, newest first, beginning with those in `past`. */
export function createOrderList(past: readonly PlacedOrder[] = []) {
  let orders = past;
  let waiting = orders.filter(isWaiting);

  function known(id: string): PlacedOrder {
    const order = orders.find((each) => each.id === id);
    if (!order) throw refuse(404, 'ORDER_NOT_FOUND', { id: 'Order tidak ditemukan.', en: 'There is no such order.' });
    return order;
  }

  return {
    all: () => orders,
    pending: () => waiting.filter(({ status }) => status === 'pending'),
    /** Orders that the exchange is about to fill at the market price. */
    sent: () => waiting.filter(({ dueAt }) => dueAt !== null),
    /** Orders that can still become a position. */
    waiting: () => waiting,

    add(order: PlacedOrder): void {
      orders = [order, ...orders];
      waiting = [order, ...waiting].filter(isWaiting);
    },
    change(order: PlacedOrder, changes: Partial<PlacedOrder>): PlacedOrder {
      const changed = { ...order, ...changes };
      orders = orders.with(orders.indexOf(order), changed);
      waiting = waiting.map((each) => (each === order ? changed : each)).filter(isWaiting);
      return changed;
    },

    /** The pending order with this id. Throws a refusal if there is none. */
    pendingWith(id: string): PlacedOrder {
      const order = known(id);
      if (order.status !== 'pending')
        throw refuse(409, 'ORDER_NOT_OPEN', {
          id: 'Order ini sudah tidak aktif.',
          en: 'This order is no longer active.',
        });
      return order;
    },

    /** A page of orders. `cursor` is the id of the last order on the page before. */
    page({ status, exchange, pair }: OrderFilter, limit: number, cursor?: string): OrdersPage {
      const older = cursor ? orders.slice(orders.indexOf(known(cursor)) + 1) : orders;
      const wanted = older.filter(
        (each) =>
          isWanted(each.status, status) && isWanted(each.wallet.exchange, exchange) && isWanted(each.pair.symbol, pair),
      );
      const data = wanted.slice(0, limit).map(orderRecord);
      return { data, cursor_next: wanted.length > limit ? (data.at(-1)?.id ?? null) : null };
    },
  };
}
