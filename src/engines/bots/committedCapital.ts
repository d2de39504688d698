import { isPositive } from '#base/isPositive';
import type { DcaBot } from './DcaBot';
import { dcaCapitalInUse } from './dcaCapitalInUse';
import { dcaMaxCapital } from './dcaMaxCapital';
import type { GridBot } from './GridBot';

/** Quantities have eight decimals, and rounding may leave one unit of the last. */
const NOTHING = 1e-8;

export const isFlat = ({ holdings }: Pick<DcaBot, 'holdings'>): boolean => !((holdings ?? 0) > NOTHING);

export const isLiveBotStatus = (status: string): boolean => status !== 'stopped' && status !== 'terminated';

/** Capital that a grid may use, including the levels that it adds when the price leaves its range. */
export function gridCommittedCapital(bot: GridBot): number {
  const capital = bot.capital || 0;
  const added = (bot.trailingUpLevels ?? 0) + (bot.trailingDownLevels ?? 0);
  const claim = capital + (bot.gridCount > 0 ? (added * capital) / (bot.gridCount + 1) : 0);
  return isPositive(bot.capitalLock) ? Math.min(claim, bot.capitalLock) : claim;
}

/**
 * Capital that a DCA bot may use. Between two deals it is 0, unless the bot buys on a schedule and has begun. Scheduled
 * and manual buys can make a deal larger than its ladder.
 */
export function dcaCommittedCapital(bot: DcaBot): number {
  if (!isFlat(bot)) return Math.max(dcaMaxCapital(bot), dcaCapitalInUse(bot));
  const buysByClock = bot.scheduleMode === 'interval' || bot.scheduleMode === 'hybrid';
  return buysByClock && bot.buysCount > 0 ? dcaMaxCapital(bot) : 0;
}
