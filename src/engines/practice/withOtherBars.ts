import type { PracticeAccount } from './practiceAccount';

/**
 * Copies the account for another list of candles, in which `barIn` gives each bar's new index. The bars after `seen`
 * are still to be played there, and can fill every waiting order.
 */
export function withOtherBars(account: PracticeAccount, barIn: (bar: number) => number, seen: number): PracticeAccount {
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
