import { isPositive } from '#base/isPositive';
import type { Fraction } from '#records/units';
import type { DcaBot } from './DcaBot';
import { dcaHoldingsQty } from './dcaHoldingsQty';
import { dcaLadderOf } from './dcaLadderOf';
import { dealLeverage } from './dealLeverage';
import { liquidationFactor } from './liquidationFactor';
import { type LiveLiquidation, liveDcaLiquidation } from './liveDcaLiquidation';

export interface DcaLiquidation {
  readonly liq: number;
  /** How it comes to that; null when the service doesn't say what the deal has cost. */
  readonly walk: LiveLiquidation | null;
}

/** Where a DCA bot's open deal would be liquidated, for every chart and meter. They all give it the pair's own `mmr`. */
export function dcaLiquidation(bot: DcaBot, mmr?: Fraction): DcaLiquidation | null {
  const { direction, avgEntry, investedUsd, amountPerBuy, soLadderLive } = bot;
  // One that rests keeps what it has, and averages no more.
  const buysMore = bot.status === 'running';
  const leverage = dealLeverage(bot);
  const factor = liquidationFactor(leverage, direction, mmr);
  if (factor === null || !isPositive(avgEntry)) return null;
  const walk = liveDcaLiquidation({
    direction,
    leverage,
    investedUsd,
    holdings: dcaHoldingsQty(bot),
    avgEntry,
    mmr,
    baseMargin: amountPerBuy,
    rows: (buysMore && dcaLadderOf(bot, 'affordable')?.rows) || [],
    live: buysMore ? soLadderLive : null,
  });
  return { liq: walk?.liqPrice ?? avgEntry * factor, walk };
}
