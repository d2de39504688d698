/**
 * Gives the chart its spoken name, key help and load states. Failed and empty are kept apart:
 * candlesFailed reports a load that went wrong, noCandles an exchange that has none for the
 * symbol.
 */
export const candles = {
  chartName: 'Chart of {{pair}}, {{tf}}, last price {{price}}',
  chartKeys: '{{pair}} chart: move ← →, zoom ↑ ↓',
  toastCandleLoadFailed: 'The {{tf}} candles of {{sym}} could not be loaded.',
  candlesFailed: 'The candles of {{sym}} could not be loaded',
  candlesLoading: 'Loading the candles of {{sym}}',
  noCandles: '{{exchange}} has no candles of {{sym}}',
  noPair: 'Choose a pair to see its chart',
};
