import type { DcaBot } from './DcaBot';
import { dcaLadderOf } from './dcaLadderOf';
import { intervalOf, keepsBuying } from './dcaSchedule';

/**
 * Largest margin of a deal; null without a limit. If buys continue during a deal, they can use the whole capital lock.
 */
export function dealCapitalLimit(bot: DcaBot): number | null {
  const ladder = dcaLadderOf(bot, 'affordable');
  const goesOn = keepsBuying({ interval: intervalOf(bot), mode: bot.scheduleMode, cycles: bot.cycleMode });
  return (ladder && !goesOn ? ladder.modalMax : bot.capitalLock) || null;
}
