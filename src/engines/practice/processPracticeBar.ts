import type { Candle } from '#records/market';
import type { Direction } from '#records/units';
import type { PracticeAccount, PracticeHolding, PracticeOrder } from './practiceAccount';
import { fillPracticeOrder, settlePosition } from './practicePosition';

type PracticeCandle = Pick<Candle, 'low' | 'high'>;

/** Whether a bar traded at a price. A price in the gap between two bars is not reached. */
export const barReaches = ({ low, high }: PracticeCandle, price: number) => low <= price && price <= high;

/** Stop loss or liquidation price, whichever is reached first. */
export const firstExitPrice = (side: Direction, stop: number, liquidation: number) =>
  side === 'long' ? Math.max(stop, liquidation) : Math.min(stop, liquidation);

const waitsBelow = ({ side, type }: PracticeOrder) => (side === 'long') === (type === 'limit');

/** Unlike exits, orders are also filled when the price jumps over them. */
const isTriggered = (order: PracticeOrder, price: number, { low, high }: PracticeCandle) =>
  waitsBelow(order) ? low <= price : high >= price;

function fillTriggeredOrders(account: PracticeAccount, candle: PracticeCandle, bar: number): void {
  for (const order of account.orders) {
    const { status, price, createdBar } = order;
    if (status !== 'pending' || price === null || createdBar >= bar || !isTriggered(order, price, candle)) continue;
    if (account.position && account.position.side !== order.side) {
      order.status = 'rejected';
      order.reason = 'Ada posisi arah sebaliknya waktu order ke-trigger.';
    } else {
      fillPracticeOrder(account, order, price, bar);
    }
  }
}

/** The order of prices within a bar is unknown, so a loss is assumed before a profit. */
function reachedExit({ side, sl, tp, liq }: PracticeHolding, candle: PracticeCandle): 'sl' | 'tp' | 'liq' | null {
  const isStopped = sl !== null && barReaches(candle, sl);
  if (barReaches(candle, liq)) return isStopped && firstExitPrice(side, sl, liq) !== liq ? 'sl' : 'liq';
  if (isStopped) return 'sl';
  return tp !== null && barReaches(candle, tp) ? 'tp' : null;
}

/** Fills the orders that the bar triggers, then closes the position if the bar reaches one of its exits. */
export function processPracticeBar(account: PracticeAccount, candle: PracticeCandle, bar: number): void {
  fillTriggeredOrders(account, candle, bar);
  const { position } = account;
  const exit = position && reachedExit(position, candle);
  const price = exit && position[exit];
  if (exit && price !== null) settlePosition(account, price, bar, exit);
}

/** A bar that lies entirely between these two prices changes nothing in the account. */
interface QuietRange {
  readonly above: number;
  readonly below: number;
}

const NOWHERE: QuietRange = { above: Number.POSITIVE_INFINITY, below: Number.NEGATIVE_INFINITY };

function quietRangeAround({ low, high }: PracticeCandle, { orders, position }: PracticeAccount): QuietRange {
  let [above, below] = [NOWHERE.below, NOWHERE.above];
  for (const order of orders) {
    if (order.status !== 'pending' || order.price === null) continue;
    if (waitsBelow(order)) above = Math.max(above, order.price);
    else below = Math.min(below, order.price);
  }
  for (const exit of position ? [position.sl, position.tp, position.liq] : []) {
    if (exit === null) continue;
    if (exit < low) above = Math.max(above, exit);
    else if (exit > high) below = Math.min(below, exit);
    else return NOWHERE;
  }
  return { above, below };
}

/**
 * Plays the bars after `after` up to `upTo`, as far as there are candles. Bars that can't change anything are skipped.
 */
export function processPracticeBars(
  account: PracticeAccount,
  candles: readonly PracticeCandle[],
  after: number,
  upTo: number,
): void {
  let quiet = NOWHERE;
  for (let bar = after + 1; bar <= upTo; bar += 1) {
    const candle = candles[bar];
    if (!candle) return;
    if (candle.low > quiet.above && candle.high < quiet.below) continue;
    processPracticeBar(account, candle, bar);
    quiet = quietRangeAround(candle, account);
  }
}
