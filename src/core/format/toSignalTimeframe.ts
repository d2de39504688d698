import type { SignalTimeframe } from '#records/units';
import { SIGNAL_TF_MINUTES, SIGNAL_TIMEFRAMES } from './orderChoices';

/** The timeframe that a signal from a chart is scanned in; M15 where the chart's own is none of them. */
export const toSignalTimeframe = (code: string): SignalTimeframe =>
  SIGNAL_TIMEFRAMES.find((timeframe) => SIGNAL_TF_MINUTES[timeframe] === code) ?? 'M15';
