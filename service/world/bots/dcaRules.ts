import { isPositive } from '#base/isPositive';
import { buildDcaLadder, type DcaLadderRow } from '#engines/bots/buildDcaLadder';
import { priceShare } from '#engines/bots/priceShare';
import { signOf } from '#records/units';
import type { DcaBot } from './Bot';
import { type BotOrder, type Opening, quantityFor, type Stopping, stepTowards, type Way } from './BotOrder';
import { marginIn } from './guards';
import { legOf } from './resultAt';

/** Steps in which a trailing take profit follows the best price, as a fraction of its distance. */
const FOLLOWING_STEP = 0.1;
/** Allows for floating-point errors in sums of margins. */
const CAPITAL_TOLERANCE = 1.000001;

/** Margin of the deal so far. Before a deal it is that of the first buy. */
const boughtSoFar = (bot: DcaBot): number => marginIn(bot) || bot.plan.amount;

/** Averaging orders of a deal: those that were filled, and those that its capital still covers. */
export function ladderOf(bot: DcaBot): readonly DcaLadderRow[] {
  const { plan, brakes, usualMove, lots } = bot;
  const { ladder, amount, direction } = plan;
  if (!ladder) return [];
  const found = buildDcaLadder({
    count: ladder.count,
    dev: Number(ladder.deviation),
    step: ladder.step,
    vol: ladder.volume,
    base: amount,
    soSize: ladder.size || amount,
    direction,
    devMode: ladder.deviationAtr === null ? 'pct' : 'atr',
    stepMode: ladder.stepAtr === null ? 'pct' : 'atr',
    atrInitMult: ladder.deviationAtr,
    atrStepMult: ladder.stepAtr,
    atr: usualMove,
    current: 1,
  });
  const most = (brakes.capital ?? Number.POSITIVE_INFINITY) * CAPITAL_TOLERANCE;
  // Orders may have had another size when they were filled, so these count with what they cost.
  let cum = boughtSoFar(bot);
  return (found?.rows ?? []).flatMap((row) => {
    const isBought = lots.some(({ level }) => level === row.idx);
    cum += isBought ? 0 : row.margin;
    return isBought || cum <= most ? [{ ...row, cum }] : [];
  });
}

/** Highest margin that a deal can need. */
export const dealMargin = (bot: DcaBot): number => ladderOf(bot).at(-1)?.cum ?? boughtSoFar(bot);

/** Whether another buy with this margin would exceed the bot's capital. */
export const isFull = (bot: DcaBot, margin: number): boolean =>
  bot.brakes.capital !== null && marginIn(bot) + margin > bot.brakes.capital * CAPITAL_TOLERANCE;

/** Averaging order of a deal with this first price. */
export function averagingOrder(
  { plan, pair, activeLeverage: leverage }: DcaBot,
  { idx, devPct, margin }: DcaLadderRow,
  first: number,
) {
  const { direction } = plan;
  const on: Way = direction === 'long' ? 'fall' : 'rise';
  // Rounded like stops, which come first at the same price.
  const price = stepTowards(pair, on, first * (1 - (signOf(direction) * Number(devPct)) / 100));
  const quantity = quantityFor(pair, margin * leverage, price);
  return { act: 'open', on, price, direction, level: idx, quantity } as const;
}

function averaging(bot: DcaBot, first: number): Opening[] {
  if (bot.status !== 'running') return [];
  const bought = new Set(bot.lots.map(({ level }) => level));
  return ladderOf(bot)
    .filter(({ idx }) => !bought.has(idx))
    .map((row) => averagingOrder(bot, row, first))
    .filter(({ quantity, price }) => quantity > 0 && price > 0);
}

/** Orders of a DCA bot while a deal is open. Its first buy and scheduled ones don't depend on a price. */
export function dcaOrders(bot: DcaBot): readonly BotOrder[] {
  const { pair, plan, lots, best } = bot;
  const [first] = lots;
  if (!first) return [];
  const { takeProfit, isTrailing, stopLoss, direction } = plan;
  const { average } = legOf(lots, direction);
  const side = signOf(direction);
  const [gains, loses]: readonly [Way, Way] = side === 1 ? ['rise', 'fall'] : ['fall', 'rise'];
  /** The average entry, or another price, moved by `percent` to the side of a profit. */
  const at = (on: Way, percent: number, from = average) => stepTowards(pair, on, from * (1 + (side * percent) / 100));

  const orders: BotOrder[] = [];
  if (stopLoss) {
    const limit = Number(stopLoss);
    const stop = { act: 'stop', on: loses, price: at(loses, -limit), reason: 'sl', lots, status: 'stopped' } as const;
    orders.push({ ...stop, brake: { limit, unit: 'percent' } } satisfies Stopping);
  }
  if (takeProfit) {
    const gain = Number(takeProfit);
    if (!isTrailing) {
      orders.push({ act: 'close', on: gains, price: at(gains, gain), reason: 'tp', lots, isLimit: true });
    } else if (best === null) {
      // Trailing begins where a turn back by `gain` percent ends at the average entry, not at a loss. From 100 % on a
      // long has no such price.
      const start = average / priceShare(gain, direction);
      if (isPositive(start)) orders.push({ act: 'follow', on: gains, price: stepTowards(pair, gains, start) });
    } else {
      const price = at(loses, -gain, best);
      orders.push({ act: 'close', on: loses, price, reason: 'trailing', lots, isLimit: false });
      orders.push({ act: 'follow', on: gains, price: at(gains, gain * FOLLOWING_STEP, best) });
    }
  }
  return [...orders, ...averaging(bot, first.price)];
}
