import { roundDecimal } from '#base/roundDecimal';
import type { Percent } from '#records/units';
import type { BreakerValues } from './BreakerValues';
import type { DcaFigures } from './DcaChoices';

const MOST_ORDERS = 10;
const MOST_DAILY_LOSS = 500;

/** Default drawdown limit. It lets the whole ladder fill, and leaves some room. */
function usualMaxDD({ soEnabled, soCount, priceDeviationPct, stepScale }: DcaFigures): Percent {
  const first = Number(priceDeviationPct);
  if (!soEnabled || !soCount || !(first > 0)) return 20;
  let depth = 0;
  for (let gap = 0; gap < Math.min(soCount, MOST_ORDERS); gap++) depth += first * (stepScale ?? 1) ** gap;
  return Math.min(90, Math.max(1, Math.ceil(roundDecimal(depth, 9)) + 10));
}

/**
 * Brakes of a planned bot: the user's values, and otherwise defaults that suit its ladder and capital. `most` limits
 * the capital lock.
 */
export function dcaBrakes(
  chosen: Partial<BreakerValues>,
  figures: DcaFigures,
  usualLock: number,
  most: number | null,
): BreakerValues {
  const { capLock = usualLock } = chosen;
  return {
    maxDD: usualMaxDD(figures),
    maxDDAction: 'close',
    dailyLossMode: 'usd',
    dailyLoss: Math.min(usualLock, MOST_DAILY_LOSS),
    dailyLossPct: 5,
    ...chosen,
    capLock: Math.min(capLock, most ?? Number.POSITIVE_INFINITY),
  };
}
