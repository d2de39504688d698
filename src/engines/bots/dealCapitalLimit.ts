import type { DcaBot } from './DcaBot';
import { dcaLadderOf } from './dcaLadderOf';
import { botKeepsBuying } from './dcaSchedule';

/**
 * Largest margin of a deal; null without a limit. If buys continue during a deal, they can use the whole capital lock.
 */
export function dealCapitalLimit(bot: DcaBot): number | null {
  const ladder = dcaLadderOf(bot, 'affordable');
  return (ladder && !botKeepsBuying(bot) ? ladder.modalMax : bot.capitalLock) || null;
}
