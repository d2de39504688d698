/*
 * Turns a grid bot into the record that its owner sees. One list of orders from the desk supplies
 * both the resting orders and the price of a following stop, while the result at the given price
 * is the basis for drawdown and daily loss.
 */
import type { RestingOrder, WireGridBot } from '#records/gridBots';
import { type Direction, opposite, toDecimalText, toTradeSide } from '#records/units';
import { isoTime } from '#service/isoTime';
import type { GridBot, Lot } from './Bot';
import type { BotDesk } from './BotDesk';
import type { BotOrder } from './BotOrder';
import { averageEntry, botRecord } from './botRecord';
import { resultAt } from './resultAt';

/** Orders that wait at the exchange. The bot carries out stops by itself. */
function restingOrder(order: BotOrder): RestingOrder[] {
  if (order.act === 'open') {
    return [{ price: order.price, side: toTradeSide(order.direction), leg: order.direction }];
  }
  // Only a limit order to close is listed, and its first lot decides the side: a long lot is
  // closed by a sell.
  const [lot] = order.act === 'close' && order.isLimit ? order.lots : [];
  return lot ? [{ price: order.price, side: toTradeSide(opposite(lot.direction)), leg: lot.direction }] : [];
}

/** Record of a grid for its owner, at this market price. */
export function gridRecord(bot: GridBot, desk: Pick<BotDesk, 'orders' | 'openResult'>, price: number): WireGridBot {
  const { plan, sent, lots, from, today } = bot;
  // `breaker` is taken out so that the spread of the settings doesn't carry it along.
  const { breaker, capital, ...settings } = sent;
  const orders = desk.orders(bot);
  const resting = orders.flatMap(restingOrder);
  // With `from` at 50, a result of 20 and a capital of 1000, the drawdown is 30 / 1000, or 3
  // percent. Results above the start count as 0.
  const result = resultAt(bot, price);
  const entryOf = (direction: Direction) => averageEntry(lots.filter((lot) => lot.direction === direction));
  // Stays without a price when the stop doesn't follow or no such stop is among the orders.
  const followed = plan.stopFollows && orders.find((order) => order.act === 'stop' && order.reason === 'sl');
  return {
    ...settings,
    ...botRecord(bot, desk.openResult(bot)),
    capital_usd: capital,
    fills_count: bot.opened + bot.closed,
    activated_at: bot.activatedAt && isoTime(bot.activatedAt),
    open_lots: lots.map(openLot),
    avg_entry_usd: entryOf(plan.direction === 'short' ? 'short' : 'long'),
    avg_entry_short_usd: plan.direction === 'neutral' ? entryOf('short') : null,
    dd_pct: toDecimalText((Math.max(from - result, 0) / plan.capital) * 100, 2),
    daily_loss_now: toDecimalText(Math.max(today.from - result, 0), 2),
    resting_count: resting.length,
    resting_orders: resting,
    entry_armed: bot.armed !== null,
    neutral_split_idx: bot.split,
    sl_follow_current: followed ? followed.price : null,
  };
}

const openLot = ({ price, quantity, direction, at }: Lot) => ({ p: price, q: quantity, side: direction, at });
