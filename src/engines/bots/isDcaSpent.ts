import type { DcaBot } from './DcaBot';
import { dcaCapitalInUse } from './dcaCapitalInUse';

/** Allows for rounding in the invested amount. */
const TOLERANCE = 1.000001;

/** Whether the capital lock of a bot that buys during a deal has no room for another buy before the deal ends. */
export function isDcaSpent(bot: DcaBot): boolean {
  const used = dcaCapitalInUse(bot);
  const { capitalLock, amountPerBuy, cycleMode } = bot;
  return !cycleMode && capitalLock > 0 && used > 0 && used + amountPerBuy > capitalLock * TOLERANCE;
}
