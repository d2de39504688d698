import type { PaperAccount } from './paperAccount';

/**
 * A copy of the account for another list of candles, in which each of its bars has another number. The bars after
 * `seen` are yet to be played there, also to all orders that wait.
 */
export function withOtherBars(account: PaperAccount, barIn: (bar: number) => number, seen: number): PaperAccount {
  const { position, orders, trades } = account;
  return {
    ...account,
    position: position && { ...position, openedBar: barIn(position.openedBar) },
    orders: orders.map((order) => ({
      ...order,
      createdBar: Math.min(barIn(order.createdBar), seen),
      filledBar: order.filledBar === null ? null : barIn(order.filledBar),
    })),
    trades: trades.map((trade) => ({
      ...trade,
      openedBar: barIn(trade.openedBar),
      closedBar: barIn(trade.closedBar),
    })),
  };
}
