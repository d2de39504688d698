interface BacktestChartProps {
  /** `price_series`, `buys` and `equity_series` of a backtest's result, as they came. */
  readonly priceSeries: unknown;
  readonly buys: unknown;
  readonly equitySeries: unknown;
}

/** What a backtest has traded: a picture, that can't be moved. */
export function BacktestChart(_: BacktestChartProps) {
  return null;
}
