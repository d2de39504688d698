import type { Fraction } from '#records/units';
import type { GridBot, Lot } from './Bot';
import { type BotOrder, isDueAt, type Opening, type Stopping, stepTowards, type Way } from './BotOrder';
import { cellsOf, followsPrice, type GridCell, splitNear } from './gridCells';
import { priceOfResult } from './resultAt';

/** Steps in which a trailing stop follows the best price, as a fraction of its distance. */
const FOLLOWING_STEP = 0.05;

/** Gaps in use. Those above the range are used only once the price has been there. */
const activeCells = (bot: GridBot): readonly GridCell[] => {
  const top = bot.plan.count + bot.raised;
  const cells = cellsOf(bot);
  return bot.plan.trailingUp > 0 ? cells.filter(({ level }) => level < top) : cells;
};

const lotAt = ({ lots }: GridBot, level: number): Lot | undefined => lots.find((lot) => lot.level === level);

/** Levels that are opened at the market price at once, because the price has passed them already. */
export function gridStart(bot: GridBot, price: number): readonly Opening[] {
  return activeCells(bot)
    .filter(({ level }) => !lotAt(bot, level))
    .map(({ opening }) => opening)
    .filter((order) => (order.on === 'fall' ? order.price > price : order.price < price));
}

/** State of a grid that starts at this price. */
export function gridAtStart(bot: GridBot, price: number): GridBot {
  const { direction, entryPrice, trailingStop } = bot.plan;
  const isFirst = bot.activatedAt === null;
  const isThere = !isFirst || entryPrice === null || entryPrice === price;
  return {
    ...bot,
    split: direction === 'neutral' ? (bot.split ?? splitNear(bot.plan, price)) : null,
    armed: isThere ? null : price > entryPrice ? 'fall' : 'rise',
    best: trailingStop === null ? null : price,
  };
}

/** Order that closes everything and stops the bot. */
const ending = (
  on: Way,
  price: number,
  bot: GridBot,
  reason: 'sl' | 'tp' | 'trailing',
  limit?: Fraction,
): Stopping => ({
  act: 'stop',
  on,
  price,
  reason,
  lots: bot.lots,
  status: 'stopped',
  brake: limit === undefined ? null : { limit: Number(limit) * 100, unit: 'percent' },
});

function stopLosses(bot: GridBot): Stopping[] {
  const { pair, plan, lots } = bot;
  const { stopLoss, stopFollows, low, high, direction } = plan;
  if (!stopLoss) return [];
  const lowest = stopFollows ? Math.min(low, ...lots.map(({ level }) => cellAt(bot, level)?.low ?? low)) : low;
  const below = stepTowards(pair, 'fall', lowest * (1 - Number(stopLoss)));
  const above = stepTowards(pair, 'rise', high * (1 + Number(stopLoss)));
  return [
    ...(direction === 'short' ? [] : [ending('fall', below, bot, 'sl', stopLoss)]),
    ...(direction === 'long' ? [] : [ending('rise', above, bot, 'sl', stopLoss)]),
  ];
}

/** Whether a grid would be stopped as soon as it starts. */
export const isBeyondStop = (bot: GridBot, price: number): boolean =>
  stopLosses(bot).some((order) => isDueAt(order, price));

const cellAt = (bot: GridBot, level: number) => cellsOf(bot).find((each) => each.level === level);

function takeProfits(bot: GridBot): Stopping[] {
  const { takeProfit, capital } = bot.plan;
  const found = takeProfit ? priceOfResult(bot, bot.from + Number(takeProfit) * capital) : null;
  if (!found) return [];
  const on = found.losing === 'fall' ? 'rise' : 'fall';
  return [ending(on, stepTowards(bot.pair, on, found.price), bot, 'tp')];
}

function trailingStops(bot: GridBot): BotOrder[] {
  const { pair, best, plan } = bot;
  if (best === null || !plan.trailingStop) return [];
  const distance = Number(plan.trailingStop);
  // Neither side is better for a neutral grid, so `best` stays the price at which it started.
  if (plan.direction === 'neutral')
    return [
      ending('fall', stepTowards(pair, 'fall', best * (1 - distance)), bot, 'trailing'),
      ending('rise', stepTowards(pair, 'rise', best * (1 + distance)), bot, 'trailing'),
    ];
  const [gains, loses, side] =
    plan.direction === 'long' ? (['rise', 'fall', 1] as const) : (['fall', 'rise', -1] as const);
  const next = stepTowards(pair, gains, best * (1 + side * distance * FOLLOWING_STEP));
  return [
    ending(loses, stepTowards(pair, loses, best * (1 - side * distance)), bot, 'trailing'),
    { act: 'follow', on: gains, price: next },
  ];
}

/** Order at the next level above the range, where the grid follows the price. */
function raising(bot: GridBot): BotOrder[] {
  const { plan, raised } = bot;
  const next = raised < plan.trailingUp && followsPrice(plan) ? cellAt(bot, plan.count + raised) : undefined;
  return next ? [{ act: 'follow', on: 'rise', price: next.high }] : [];
}

/** All orders of a grid. A paused one opens nothing, but still closes. */
export function gridOrders(bot: GridBot): readonly BotOrder[] {
  const { armed, plan } = bot;
  if (armed) return bot.status === 'running' ? [{ act: 'follow', on: armed, price: plan.entryPrice ?? 0 }] : [];
  const opens = bot.status === 'running' && bot.wakesAt === null;
  const orders: BotOrder[] = bot.lots.length > 0 ? [...stopLosses(bot), ...takeProfits(bot)] : [];
  orders.push(...trailingStops(bot), ...(opens ? raising(bot) : []));
  for (const cell of activeCells(bot)) {
    const lot = lotAt(bot, cell.level);
    if (lot) {
      const [on, price] = cell.direction === 'long' ? (['rise', cell.high] as const) : (['fall', cell.low] as const);
      orders.push({ act: 'close', on, price, reason: 'plan', lots: [lot], isLimit: true });
    } else if (opens) orders.push(cell.opening);
  }
  return orders;
}

/** State of a grid after the price has reached one of its `follow` orders. */
export function gridFollows(bot: GridBot, { price }: BotOrder): GridBot {
  if (bot.armed) return { ...bot, armed: null, best: bot.best === null ? null : price };
  const top = cellAt(bot, bot.plan.count + bot.raised);
  return top?.high === price ? { ...bot, raised: bot.raised + 1 } : { ...bot, best: price };
}

/** Highest margin that a grid can need. */
export const gridMargin = (bot: GridBot): number =>
  cellsOf(bot).reduce((sum, { opening }) => sum + (opening.price * opening.quantity) / bot.activeLeverage, 0);
