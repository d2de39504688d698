import type { UnixSeconds } from '#records/units';
import type { PracticeAccount, PracticeTrade } from './practiceAccount';

/**
 * Copies the account for another list of candles. `timeOf` returns the last second of a bar on the old list, `barAt`
 * the bar of a time on the new one. The bars after `seen` are still to be played there, and can fill every waiting
 * order.
 */
export function withOtherBars(
  account: PracticeAccount,
  timeOf: (bar: number) => UnixSeconds,
  barAt: (time: UnixSeconds) => number,
  seen: number,
): PracticeAccount {
  const { position, orders, trades } = account;
  const barIn = (bar: number) => barAt(timeOf(bar));
  function withOpening<T extends Pick<PracticeTrade, 'openedBar' | 'openedAt'>>(held: T): T {
    const openedAt = held.openedAt ?? timeOf(held.openedBar);
    return { ...held, openedAt, openedBar: barAt(openedAt) };
  }
  return {
    ...account,
    position: position && withOpening(position),
    orders: orders.map((order) => ({
      ...order,
      createdBar: Math.min(barIn(order.createdBar), seen),
      filledBar: order.filledBar === null ? null : barIn(order.filledBar),
    })),
    trades: trades.map((trade) => {
      const closedAt = trade.closedAt ?? timeOf(trade.closedBar);
      return { ...withOpening(trade), closedAt, closedBar: barAt(closedAt) };
    }),
  };
}
