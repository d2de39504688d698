import type { Candle } from '#records/market';
import type { Direction } from '#records/units';
import type { PaperAccount, PaperOrder, PaperPosition } from './paperAccount';
import { fillPaperOrder, settlePosition } from './paperPosition';

type PaperBar = Pick<Candle, 'low' | 'high'>;

/** A price that the market jumped over between two bars is not reached. */
export const barReaches = ({ low, high }: PaperBar, price: number) => low <= price && price <= high;

/** Of a stop loss and the liquidation, the one that the price meets first. */
export const firstExitPrice = (side: Direction, stop: number, liquidation: number) =>
  side === 'long' ? Math.max(stop, liquidation) : Math.min(stop, liquidation);

/** Unlike an exit, an entry also happens when the price jumps over it. */
function isTriggered({ side, type }: PaperOrder, price: number, { low, high }: PaperBar): boolean {
  const waitsBelow = (side === 'long') === (type === 'limit');
  return waitsBelow ? low <= price : high >= price;
}

function fillTriggeredOrders(account: PaperAccount, candle: PaperBar, bar: number): void {
  for (const order of account.orders) {
    const { status, price, createdBar } = order;
    if (status !== 'pending' || price === null || createdBar >= bar || !isTriggered(order, price, candle)) continue;
    if (account.position && account.position.side !== order.side) {
      order.status = 'rejected';
      order.reason = 'Ada posisi arah sebaliknya waktu order ke-trigger.';
    } else {
      fillPaperOrder(account, order, price, bar);
    }
  }
}

/** Nobody knows what came first within a bar, so a loss is taken before a profit. */
function reachedExit({ side, sl, tp, liq }: PaperPosition, candle: PaperBar): 'sl' | 'tp' | 'liq' | null {
  const isStopped = sl !== null && barReaches(candle, sl);
  if (barReaches(candle, liq)) return isStopped && firstExitPrice(side, sl, liq) !== liq ? 'sl' : 'liq';
  if (isStopped) return 'sl';
  return tp !== null && barReaches(candle, tp) ? 'tp' : null;
}

/** Fills the orders that the bar triggers, then closes the position if the bar reaches one of its exits. */
export function processPaperBar(account: PaperAccount, candle: PaperBar, bar: number): void {
  fillTriggeredOrders(account, candle, bar);
  const { position } = account;
  const exit = position && reachedExit(position, candle);
  const price = exit && position[exit];
  if (exit && price !== null) settlePosition(account, price, bar, exit);
}

/** Plays the bars after one up to another, as far as there are candles. */
export function processPaperBars(
  account: PaperAccount,
  candles: readonly PaperBar[],
  after: number,
  upTo: number,
): void {
  for (let bar = after + 1; bar <= upTo; bar += 1) {
    const candle = candles[bar];
    if (!candle) return;
    processPaperBar(account, candle, bar);
  }
}
