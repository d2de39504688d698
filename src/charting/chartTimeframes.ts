import type { TimeframeCode } from '#records/units';

/** The timeframes of the trading chart, as it writes them. `1m` is a minute, `1M` a month. */
export const CHART_TIMEFRAMES = ['1m', '5m', '15m', '30m', '1h', '4h', '1d', '1w', '1M'] as const;

export type ChartTimeframe = (typeof CHART_TIMEFRAMES)[number];

export const TF_TO_CODE: { readonly [tf in ChartTimeframe]: TimeframeCode } = {
  '1m': '1',
  '5m': '5',
  '15m': '15',
  '30m': '30',
  '1h': '60',
  '4h': '240',
  '1d': 'D',
  '1w': 'W',
  '1M': 'M',
};

/** Undefined for a code that the chart has no timeframe for. */
export const tfOfCode = (code: string): ChartTimeframe | undefined =>
  CHART_TIMEFRAMES.find((tf) => TF_TO_CODE[tf] === code);
