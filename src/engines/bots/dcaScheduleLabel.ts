import { shortDuration } from '#i18n/shortDuration';
import type { DcaBot } from './DcaBot';

type Scheduled = Pick<DcaBot, 'scheduleMode' | 'intervalMinutes' | 'intervalHours' | 'interval'>;

const NAMES = new Map([
  [1, 'hourly'],
  [24, 'daily'],
  [168, 'weekly'],
  [720, 'monthly'],
]);
const MODES = new Map([
  ['continuous', 'back-to-back'],
  ['signal', 'on signal'],
  ['manual', 'manual'],
]);

/** Whether the bot buys on a schedule, alone or along with signals. */
export const isTimedSchedule = (mode: string): boolean => !MODES.has(mode);

/** How often a bot buys: "1h 30m", "daily". */
export function dcaIntervalLabel({
  intervalMinutes,
  intervalHours,
  interval,
}: Omit<Scheduled, 'scheduleMode'>): string {
  if (intervalMinutes && intervalMinutes > 0) return shortDuration(intervalMinutes);
  return intervalHours && intervalHours > 0
    ? (NAMES.get(intervalHours) ?? shortDuration(60 * intervalHours))
    : interval;
}

/** Whether a label is a duration, which "every" can stand before: "12h", but not "daily". */
export const isPeriod = (label: string): boolean => /^\d/.test(label);

/** When a bot buys. Names like "daily" are not translated. */
export const dcaScheduleLabel = (bot: Scheduled): string => MODES.get(bot.scheduleMode) ?? dcaIntervalLabel(bot);
