import { HOUR_MS, MINUTE_MS } from '#base/durations';
import type { IsoTime, UnixMs } from '#records/units';
import type { DcaBot } from './DcaBot';
import { dcaHoldingsQty } from './dcaHoldingsQty';
import { isTimedSchedule } from './dcaScheduleLabel';

type Bot = Parameters<typeof dcaHoldingsQty>[0] &
  Pick<
    DcaBot,
    'status' | 'scheduleMode' | 'cycleMode' | 'intervalMinutes' | 'intervalHours' | 'createdAt' | 'buyTimeUtc'
  >;

/**
 * Time of the next buy of a bot with a schedule. "due" if that time has passed, null for a bot that waits for something
 * else.
 */
export function estimateNextDcaBuy(bot: Bot, lastFill: IsoTime | null, now: UnixMs): UnixMs | 'due' | null {
  if (bot.status !== 'running' || !isTimedSchedule(bot.scheduleMode)) return null;
  if (bot.cycleMode && dcaHoldingsQty(bot) > 0) return null;
  const minutes = bot.intervalMinutes ?? 0;
  const hours = bot.intervalHours ?? 24;
  const period = minutes > 0 ? minutes * MINUTE_MS : hours * HOUR_MS;
  const created = Date.parse(bot.createdAt);
  if (!(period > 0) || Number.isNaN(created)) return null;

  const anchor = new Date(created);
  const [hour, minute] = (bot.buyTimeUtc ?? '').split(':').map(Number);
  if (hour !== undefined && minute !== undefined && minutes === 0 && hours >= 24)
    anchor.setUTCHours(hour, minute, 0, 0);
  const first = anchor.getTime();

  const filled = Date.parse(lastFill ?? '');
  if (Number.isNaN(filled)) return Math.max(first, now);
  let slot = first + Math.max(0, Math.floor((filled - first) / period) + 1) * period;
  // A buy that came late replaces the next one.
  while (slot < filled + period / 2) slot += period;
  return slot < now ? 'due' : slot;
}
