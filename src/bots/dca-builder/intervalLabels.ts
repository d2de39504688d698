import type { DcaInterval } from '#engines/bots/DcaChoices';

/** Text keys of the buying intervals. */
export const INTERVAL_LABELS: Readonly<Record<DcaInterval, string>> = {
  hourly: 'dcaBuilder.segHourlyLabel',
  daily: 'dcaBuilder.segDailyLabel',
  weekly: 'dcaBuilder.segWeeklyLabel',
  monthly: 'dcaBuilder.segMonthlyLabel',
  trigger: 'dcaBuilder.segTriggerLabel',
  continuous: 'dcaBuilder.intervalContinuous',
};
