import type { DcaBot } from './DcaBot';
import { dcaLadderOf } from './dcaLadderOf';
import { intervalOf, keepsBuying } from './dcaSchedule';

/** The most margin that a deal may bind; null when nothing bounds it. Buys that go on during a deal use up the whole lock. */
export function dealCapitalLimit(bot: DcaBot): number | null {
  const ladder = dcaLadderOf(bot, 'affordable');
  const goesOn = keepsBuying({ interval: intervalOf(bot), mode: bot.scheduleMode, cycles: bot.cycleMode });
  return (ladder && !goesOn ? ladder.modalMax : bot.capitalLock) || null;
}
