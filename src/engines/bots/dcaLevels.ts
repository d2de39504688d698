import { isPositive } from '#base/isPositive';
import { numberOrNull } from '#base/numberOrNull';
import type { Percent } from '#records/units';
import type { DcaBot } from './DcaBot';
import { dcaLadderOf } from './dcaLadderOf';
import { comesFirst, priceShare } from './priceShare';

export interface LadderLevel {
  readonly price: number;
  /** Counts from 1; null if the service doesn't send it. */
  readonly index: number | null;
  /** Distance from the price where the ladder starts; null if the service sent the price itself. */
  readonly devPct: Percent | null;
  readonly margin: number;
  /** Whether the order has been placed or filled. */
  readonly filled: boolean;
}

/** The averaging orders of a bot, with a ladder that starts at this price. */
const hangingFrom = (bot: DcaBot, price: number): readonly LadderLevel[] =>
  (dcaLadderOf(bot, 'all')?.rows ?? []).map(({ idx, devPct, margin }) => ({
    price: price * priceShare(devPct, bot.direction),
    index: idx,
    devPct,
    margin,
    filled: false,
  }));

/** Whether the bot has no orders at the exchange any more, although it may still hold a position. */
const isStopped = ({ status }: DcaBot): boolean => status === 'stopped';

/** Averaging orders of an open deal, from the service or else calculated from the average entry. */
export function dealLadder(bot: DcaBot): readonly LadderLevel[] {
  if (!bot.soEnabled || isStopped(bot)) return [];
  if (bot.soLadderLive) {
    return bot.soLadderLive.flatMap(({ trigger_price, margin_usd, so_index, placed }) => {
      const price = numberOrNull(trigger_price);
      const margin = numberOrNull(margin_usd) ?? 0;
      return isPositive(price)
        ? [{ price, index: so_index ?? null, devPct: null, margin, filled: placed === true }]
        : [];
    });
  }
  return isPositive(bot.avgEntry) ? hangingFrom(bot, bot.avgEntry) : [];
}

/** Averaging orders of a bot if it began now. */
export const plannedLadder = (bot: DcaBot, price: number): readonly LadderLevel[] => hangingFrom(bot, price);

export function takeProfitFrom(bot: DcaBot, price: number | null): number | null {
  const { exitMode, takeProfitPct, direction } = bot;
  return exitMode !== 'hold' && !isStopped(bot) && isPositive(price) && isPositive(takeProfitPct)
    ? price * priceShare(-takeProfitPct, direction)
    : null;
}

export function stopLossFrom(bot: DcaBot, price: number | null): number | null {
  const { stopLossPct, direction } = bot;
  return !isStopped(bot) && isPositive(price) && isPositive(stopLossPct)
    ? price * priceShare(stopLossPct, direction)
    : null;
}

/**
 * Whether an averaging order is still to come. A paused bot makes up for those that the price has passed when it resumes.
 * A calculated ladder knows no fills, so there they count as filled.
 */
const isLeft = ({ filled, devPct, price: at }: LadderLevel, price: number, { status, direction }: DcaBot): boolean =>
  !filled && ((status === 'paused' && devPct === null) || comesFirst(price, at, direction));

/** The next averaging order. */
export const nextLevel = (ladder: readonly LadderLevel[], price: number, bot: DcaBot): LadderLevel | undefined =>
  ladder.find((level) => isLeft(level, price, bot));

/** Margin of the averaging orders that are left; null if there are none. */
export function averagingLeft(ladder: readonly LadderLevel[], price: number, bot: DcaBot): number | null {
  const left = ladder.filter((level) => isLeft(level, price, bot));
  return left.reduce((sum, { margin }) => sum + margin, 0) || null;
}
