import type { SignalTimeframe, TimeframeCode } from './units';

export const SIGNAL_TIMEFRAMES: readonly SignalTimeframe[] = ['M5', 'M15', 'M30', 'H1', 'H4'];

/** Timeframe codes of the same length, for requests about zones. */
export const SIGNAL_TF_MINUTES: { readonly [Timeframe in SignalTimeframe]: TimeframeCode } = {
  M5: '5',
  M15: '15',
  M30: '30',
  H1: '60',
  H4: '240',
};

/** Signal timeframe for a chart's timeframe code; M15 where signals don't have the chart's. */
export const toSignalTimeframe = (code: string): SignalTimeframe =>
  SIGNAL_TIMEFRAMES.find((timeframe) => SIGNAL_TF_MINUTES[timeframe] === code) ?? 'M15';
