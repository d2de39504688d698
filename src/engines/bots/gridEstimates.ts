import { levelGrowth, smallestShare } from './allotCapital';
import { brakesOff } from './BreakerValues';
import { type BotPortfolio, botPortfolio } from './botPortfolio';
import { estimateGridLiquidation, type GridLiquidation } from './estimateGridLiquidation';
import type { GridFacts } from './GridFacts';
import { generateGridLevels } from './generateGridLevels';
import { gridCapitalWithTrailing } from './gridCapitalWithTrailing';
import { USUAL_MULTIPLIER } from './gridChoices';
import { type GridForm, leverageOf, plain } from './gridForm';
import { type GridGuide, gridGuides } from './gridGuides';
import { type GridProfit, gridProfit } from './gridProfit';
import { type GridSizing, gridSizing } from './gridSizing';

/** What follows from the form, for a trader who has not begun yet. */
export interface GridEstimates {
  /** From the lowest to the highest; none without a range. */
  readonly levels: readonly number[];
  readonly guides: readonly GridGuide[];
  readonly sizing: GridSizing;
  /** In dollars, where only an uneven allocation leaves less for it than the exchange takes; else null. */
  readonly smallestOrder: number | null;
  readonly profit: GridProfit | null;
  readonly liquidation: GridLiquidation | null;
  readonly portfolio: BotPortfolio;
  /** The most that the bot will bind, with all levels that may follow the price. */
  readonly capLock: number;
  /** Other bots leave less than that. */
  readonly isShort: boolean;
  /** What it may lose until its drawdown stops it; null without such a brake. */
  readonly worstLoss: number | null;
}

/** No bot has more, but a key may be held down. */
const MOST_LEVELS = 200;

export function gridEstimates({ settings, bounds, gridCount, brakes }: GridForm, facts: GridFacts): GridEstimates {
  const { direction, spacing, trailingUp, trailingDown, stopLoss } = settings;
  const [low, high, capital] = [plain(bounds.low), plain(bounds.high), plain(settings.capital)];
  const leverage = leverageOf(settings);
  const count = Math.min(plain(gridCount), MOST_LEVELS);
  const levels = generateGridLevels(low, high, count, spacing);
  const hasGrid = levels.length > 0;
  const allocation = {
    allocationMode: settings.allocation,
    allocationMultiplier: plain(settings.multiplier) || USUAL_MULTIPLIER,
  };

  const range = { low, high, count };
  const isLong = direction === 'long';
  const liquidation = isLong
    ? estimateGridLiquidation({
        ...allocation,
        ...range,
        spacing,
        capital,
        leverage,
        stopLossPct: stopLoss,
        mmr: facts.mmr,
      })
    : null;
  const sizing = gridSizing({ capital, leverage, high, least: facts.least }, count);
  const growth = levelGrowth(allocation, USUAL_MULTIPLIER);
  const price = facts.price ?? (low + high) / 2;
  const smallest = growth && hasGrid ? capital * leverage * smallestShare(levels, growth, direction, price) : null;
  const capLock = gridCapitalWithTrailing({
    ...allocation,
    capital,
    gridCount: count,
    trailingUpLevels: trailingUp,
    trailingDownLevels: trailingDown,
    levels,
    direction,
    spacingMode: spacing,
  });
  return {
    levels,
    guides: hasGrid ? gridGuides(settings, range, liquidation?.liqPrice ?? null) : [],
    sizing,
    smallestOrder: smallest && !sizing.isBelowLeast && smallest < (sizing.least?.value ?? 0) ? smallest : null,
    profit: hasGrid ? gridProfit(low, high, count, spacing) : null,
    liquidation,
    portfolio: botPortfolio('grid', facts.portfolio, capital),
    capLock,
    isShort: facts.free !== null && capLock > facts.free,
    worstLoss: brakesOff(brakes).ddOff ? null : (Number(brakes.maxDD) / 100) * capital,
  };
}
