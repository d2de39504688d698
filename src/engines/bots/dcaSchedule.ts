import type { DcaBot } from './DcaBot';
import type { DcaFigures, DcaInterval } from './DcaChoices';
import { parseDcaPresetInterval } from './dcaPresetSettings';

const BY_HOURS = new Map<number | null, DcaInterval>([
  [1, 'hourly'],
  [24, 'daily'],
  [168, 'weekly'],
  [720, 'monthly'],
]);
const HOURS = new Map([...BY_HOURS].map(([hours, interval]) => [interval, hours]));

/** Interval by its name, for bots without hours in their record. */
function intervalNamed(text: string): DcaInterval {
  const name = text.toLowerCase();
  if (name === '1w') return 'weekly';
  if (name === '1mo') return 'monthly';
  if (name === 'ema_dip') return 'trigger';
  return parseDcaPresetInterval(name).interval;
}

type Timed = Pick<DcaBot, 'scheduleMode' | 'intervalMinutes' | 'intervalHours' | 'interval'>;

export function intervalOf({ scheduleMode, intervalMinutes, intervalHours, interval }: Timed): DcaInterval {
  if (scheduleMode === 'continuous' || (intervalMinutes ?? 0) > 0) return 'continuous';
  if (scheduleMode === 'signal') return 'trigger';
  return BY_HOURS.get(intervalHours) ?? intervalNamed(interval ?? '');
}

interface Schedule {
  readonly hours: number | null;
  /** Name of the schedule in the service's records. */
  readonly mode: string;
}

/** Schedule of a bot in the service's terms. Modes of saved bots that the form doesn't know are kept. */
export function dcaScheduleOf(
  { interval, intervalHours, scheduleMode, reenters }: DcaFigures,
  hasFilters: boolean,
): Schedule {
  const hours = intervalHours ?? HOURS.get(interval) ?? null;
  if (interval === 'continuous') return { hours, mode: reenters ? 'interval' : 'continuous' };
  if (scheduleMode !== 'hybrid' && scheduleMode !== 'continuous') return { hours, mode: scheduleMode };
  if (interval === 'trigger') return { hours, mode: 'signal' };
  return { hours, mode: hasFilters ? 'hybrid' : 'interval' };
}

/** Whether buys continue while a deal is open. They share the capital lock with the averaging orders. */
export const keepsBuying = ({
  interval,
  mode,
  cycles,
}: {
  readonly interval: DcaInterval;
  readonly mode: string;
  readonly cycles: boolean;
}) => interval !== 'continuous' && mode !== 'manual' && !cycles;

/** `keepsBuying` for a saved bot. */
export const botKeepsBuying = (bot: Timed & Pick<DcaBot, 'cycleMode'>): boolean =>
  keepsBuying({ interval: intervalOf(bot), mode: bot.scheduleMode, cycles: bot.cycleMode });

const BUYS_A_MONTH = { hourly: 720, daily: 30, weekly: 4, monthly: 1, trigger: 8, continuous: 1 } as const;

export const dcaMonthlyEstimate = (interval: DcaInterval, amount: number): number => amount * BUYS_A_MONTH[interval];

/** Whether the user can set a time of day for the buys. */
export const hasBuyTime = (interval: DcaInterval): boolean => interval !== 'hourly' && interval !== 'trigger';
