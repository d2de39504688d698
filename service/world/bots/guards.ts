import { liquidationLevel } from '#service/world/exchange/OpenPosition';
import type { Bot } from './Bot';
import { type BotOrder, type Following, type Stopping, stepTowards, type Way } from './BotOrder';
import { legOf, priceOfResult } from './resultAt';

/** Steps in which a drawdown limit follows the best result of a deal, as a fraction of the limit. */
const FOLLOWING_STEP = 0.02;

/** Margin of the open lots. */
export const marginIn = ({ lots, activeLeverage }: Pick<Bot, 'lots' | 'activeLeverage'>): number =>
  lots.reduce((sum, { price, quantity }) => sum + price * quantity, 0) / activeLeverage;

/** Amount to which the drawdown limit refers: the capital of a grid, or a deal's margin at its best price. */
export function atRisk(bot: Bot): number {
  if (bot.kind === 'grid') return bot.plan.capital;
  const best = priceOfResult(bot, bot.from)?.price ?? 0;
  return bot.lots.reduce((sum, { quantity }) => sum + quantity * best, 0) / bot.activeLeverage;
}

function liquidations(bot: Bot): Stopping[] {
  const { pair, activeLeverage: leverage } = bot;
  return (['long', 'short'] as const).flatMap((direction) => {
    const { lots, average } = legOf(bot.lots, direction);
    if (lots.length === 0) return [];
    const price = liquidationLevel(direction, average, leverage, pair);
    const on: Way = direction === 'long' ? 'fall' : 'rise';
    const brake = { limit: 100, unit: 'percent' } as const;
    return price > 0 ? [{ on, price, act: 'stop', reason: 'liquidation', lots, status: 'stopped', brake }] : [];
  });
}

/** Order that stops a bot at the price where its total result falls to `result`. */
function brakeAt(bot: Bot, result: number, brake: Omit<Stopping, 'on' | 'price' | 'act'>): Stopping[] {
  const found = priceOfResult(bot, result);
  if (!found) return [];
  // After large losses of a short, the price for this result can be below zero. The order is then due at once.
  const price = Math.max(stepTowards(bot.pair, found.losing, found.price), 0);
  return price > 0 || found.losing === 'rise' ? [{ on: found.losing, price, act: 'stop', ...brake }] : [];
}

/** Moves the result from which the drawdown of a deal counts, once there is one that is better by `step`. */
function bestResult(bot: Bot, step: number): Following[] {
  const found = bot.kind === 'dca' && priceOfResult(bot, bot.from + step);
  if (!found) return [];
  const on: Way = found.losing === 'fall' ? 'rise' : 'fall';
  return [{ act: 'follow', on, price: stepTowards(bot.pair, on, found.price), isResult: true }];
}

function drawdownBrake(bot: Bot): BotOrder[] {
  const { maxDrawdown, onDrawdown } = bot.brakes;
  const closes = onDrawdown === 'close';
  if (!maxDrawdown || (bot.status !== 'running' && !closes)) return [];
  const limit = Number(maxDrawdown);
  const most = (atRisk(bot) * limit) / 100;
  const brake = brakeAt(bot, bot.from - most, {
    reason: 'rcb_max_dd',
    lots: closes ? bot.lots : [],
    status: closes ? 'terminated' : onDrawdown === 'pause' ? 'paused' : 'stopped',
    brake: { limit, unit: 'percent' },
  });
  return [...brake, ...bestResult(bot, most * FOLLOWING_STEP)];
}

function dailyBrake(bot: Bot): Stopping[] {
  const { dailyLoss: limit } = bot.brakes;
  if (!limit || bot.status !== 'running') return [];
  const brake = { limit, unit: 'usd' } as const;
  return brakeAt(bot, bot.today.from - limit, { reason: 'rcb_daily_loss', lots: [], status: 'paused', brake });
}

/**
 * Orders that stop a bot when it loses too much, whatever its plan. The exchange liquidates the lots of stopped bots
 * too.
 */
export function guardsOf(bot: Bot): readonly BotOrder[] {
  if (bot.lots.length === 0) return [];
  return [...liquidations(bot), ...drawdownBrake(bot), ...dailyBrake(bot)];
}
