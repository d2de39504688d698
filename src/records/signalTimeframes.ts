import type { SignalTimeframe, TimeframeCode } from './units';

export const SIGNAL_TIMEFRAMES: readonly SignalTimeframe[] = ['M5', 'M15', 'M30', 'H1', 'H4'];

/** The same timeframes as the chart's zones are asked for. */
export const SIGNAL_TF_MINUTES: { readonly [Timeframe in SignalTimeframe]: TimeframeCode } = {
  M5: '5',
  M15: '15',
  M30: '30',
  H1: '60',
  H4: '240',
};

/** The timeframe that a signal from a chart is scanned in; M15 where the chart's own is none of them. */
export const toSignalTimeframe = (code: string): SignalTimeframe =>
  SIGNAL_TIMEFRAMES.find((timeframe) => SIGNAL_TF_MINUTES[timeframe] === code) ?? 'M15';
