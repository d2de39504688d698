import { numberOrNull } from '#base/numberOrNull';
import type { Fraction } from '#records/units';
import { estimateGridLiquidation, type GridLiquidation } from './estimateGridLiquidation';
import type { GridBot } from './GridBot';

/**
 * Lots that a grid holds. They may have cost less than their levels, because levels above the price are bought at the
 * market price.
 */
function heldBy({ openLots }: GridBot) {
  let [lots, spent, bought] = [0, 0, 0];
  for (const { p, q } of openLots ?? []) {
    const quantity = numberOrNull(q) ?? 0;
    lots += 1;
    spent += (numberOrNull(p) ?? 0) * quantity;
    bought += quantity;
  }
  return bought > 0 ? { lots, spent, bought } : undefined;
}

/** Liquidation price of a grid bot. All charts and meters use this function, with the pair's own `mmr`. */
export function gridLiquidation(bot: GridBot, mmr?: Fraction): GridLiquidation | null {
  if (bot.direction !== 'long') return null;
  const held = heldBy(bot);
  return estimateGridLiquidation({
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
    start: bot.entryArmed ? bot.entryTriggerPrice : null,
    held,
    rests: held !== undefined && bot.status !== 'running',
  });
}
