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
  /** Orders that fill on the way there; null if the service doesn't send what the deal has cost. */
  readonly walk: LiveLiquidation | null;
}

/** Liquidation price of a DCA bot's open deal. All charts and meters use this function, with the pair's own `mmr`. */
export function dcaLiquidation(bot: DcaBot, mmr?: Fraction): DcaLiquidation | null {
  const { direction, avgEntry, investedUsd, amountPerBuy, soLadderLive } = bot;
  // A bot that is not running keeps its position, but buys no more.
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
