import type { DcaBot } from './DcaBot';
import { dcaCapitalInUse } from './dcaCapitalInUse';

/** Allows for rounding in the invested amount. */
const TOLERANCE = 1.000001;

/** Whether the capital lock prevents the next scheduled buy of an open deal. With `cycleMode` a deal has none. */
export function isDcaSpent(
  bot: Parameters<typeof dcaCapitalInUse>[0] & Pick<DcaBot, 'cycleMode' | 'capitalLock'>,
): boolean {
  const used = dcaCapitalInUse(bot);
  const { capitalLock, amountPerBuy, cycleMode } = bot;
  return !cycleMode && capitalLock > 0 && used > 0 && used + amountPerBuy > capitalLock * TOLERANCE;
}
