import BigNumber from 'bignumber.js';
import type { Order, OrdersPage, Position } from '#records/trading';
import { refuse } from '#service/http';
import type { Prices } from '#service/prices/createPrices';
import { type OpenPosition, positionRecord } from './OpenPosition';

/** What an account holds, newest first. */
export interface Holdings {
  readonly positions: readonly OpenPosition[];
  readonly orders: readonly Order[];
}

/** What the owner's open pages are told, so that they look again. */
export interface TradeEvent {
  readonly type: 'trade.lifecycle.placed' | 'trade.lifecycle.filled' | 'trade.lifecycle.closed';
}

interface OrderFilter {
  readonly status?: string;
  readonly exchange?: string;
  readonly pair?: string;
}

/** A user's trading account. */
export function createAccount(prices: Prices, holdings: Holdings, tell: (event: TradeEvent) => void) {
  const { positions } = holdings;
  let { orders } = holdings;

  return {
    positions: ({ exchange, source }: { readonly exchange?: string; readonly source?: string }): Position[] =>
      positions
        .filter((each) => isWanted(each.exchange, exchange) && isWanted(each.source, source))
        .map((each) => positionRecord(each, new BigNumber(prices.priceOf(each.pair)))),

    /** A page of orders; `cursor` is the last order of the page before. */
    orders({ status, exchange, pair }: OrderFilter, limit: number, cursor?: string): OrdersPage {
      const older = cursor ? orders.slice(orders.indexOf(known(cursor)) + 1) : orders;
      const wanted = older.filter(
        (each) => isWanted(each.status, status) && isWanted(each.exchange, exchange) && isWanted(each.pair, pair),
      );
      const data = wanted.slice(0, limit);
      return { data, cursor_next: wanted.length > limit ? (data.at(-1)?.id ?? null) : null };
    },

    cancelOrder(id: string): Order {
      const order = known(id);
      if (order.status !== 'pending') throw refuse(409, 'ORDER_NOT_OPEN', 'Order ini sudah tidak aktif.');
      const cancelled = { ...order, status: 'cancelled', exchange_resting: false };
      orders = orders.map((each) => (each === order ? cancelled : each));
      tell({ type: 'trade.lifecycle.closed' });
      return cancelled;
    },
  };

  function known(id: string): Order {
    const order = orders.find((each) => each.id === id);
    if (!order) throw refuse(404, 'ORDER_NOT_FOUND', 'Order tidak ditemukan.');
    return order;
  }
}

/** An absent or empty wish takes everything. */
const isWanted = (value: string, wanted?: string) => !wanted || value.toLowerCase() === wanted.toLowerCase();
