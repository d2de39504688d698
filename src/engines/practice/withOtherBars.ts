import type { PaperAccount } from './paperAccount';

/** A copy of the account for another list of candles, in which each of its bars has another number. */
export function withOtherBars(account: PaperAccount, barIn: (bar: number) => number): PaperAccount {
  const { position, orders, trades } = account;
  return {
    ...account,
    position: position && { ...position, openedBar: barIn(position.openedBar) },
    orders: orders.map((order) => ({
      ...order,
      createdBar: barIn(order.createdBar),
      filledBar: order.filledBar === null ? null : barIn(order.filledBar),
    })),
    trades: trades.map((trade) => ({
      ...trade,
      openedBar: barIn(trade.openedBar),
      closedBar: barIn(trade.closedBar),
    })),
  };
}
