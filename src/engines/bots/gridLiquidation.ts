import type { Fraction } from '#records/units';
import { estimateGridLiquidation, type GridLiquidation } from './estimateGridLiquidation';
import type { GridBot } from './GridBot';

/** Where a grid bot would be liquidated, for every chart and meter. They all give it the pair's own `mmr`. */
export const gridLiquidation = (bot: GridBot, mmr?: Fraction): GridLiquidation | null =>
  bot.direction === 'long'
    ? estimateGridLiquidation({
        low: bot.lowRange,
        high: bot.highRange,
        count: bot.gridCount,
        spacing: bot.gridSpacingMode,
        capital: bot.capital,
        leverage: bot.leverage,
        allocationMode: bot.allocationMode,
        allocationMultiplier: bot.allocationMultiplier,
        stopLossPct: bot.stopLossPct,
        mmr,
      })
    : null;
