import { levelGrowth, smallestShare } from './allotCapital';
import { brakesOff } from './BreakerValues';
import { GRID_FEE_SIDE_PCT } from './botCosts';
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

/** Figures that follow from the grid builder's form. */
export interface GridEstimates {
  /** Lowest first; empty without a range. */
  readonly levels: readonly number[];
  readonly guides: readonly GridGuide[];
  readonly sizing: GridSizing;
  /**
   * Smallest order in dollars, if only the uneven allocation makes it smaller than the exchange accepts. Otherwise
   * null.
   */
  readonly smallestOrder: number | null;
  readonly profit: GridProfit | null;
  readonly liquidation: GridLiquidation | null;
  readonly portfolio: BotPortfolio;
  /** The most that the bot will use, including all levels that it may add to follow the price. */
  readonly capLock: number;
  /** Whether other bots leave less than that free. */
  readonly isShort: boolean;
  /** Loss, fees included, at which the drawdown brake closes the position; null if it doesn't. */
  readonly worstLoss: number | null;
}

/** More than any grid may have. A key may be held down. */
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
        start: plain(settings.entryPrice) || facts.price,
      })
    : null;
  const sizing = gridSizing({ capital, leverage, low, high, least: facts.least }, count);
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
  // Buying and selling a full grid. The drawdown brake leaves fees out.
  const fees = ((2 * Number(GRID_FEE_SIDE_PCT)) / 100) * capital * leverage;
  // All other brakes leave the position open, and it can go on losing.
  const isClosed = brakes.maxDDAction === 'close' && !brakesOff(brakes).ddOff;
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
    worstLoss: isClosed ? (Number(brakes.maxDD) / 100) * capital + fees : null,
  };
}
