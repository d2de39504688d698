import type { Backtest } from './useBacktest';

interface BacktestPanelProps {
  /** Of `useBacktest`, which the builder calls: its summary tells of it too. */
  readonly backtest: Backtest;
}

/** The button for a backtest and what came of it: totals, chart, figures. */
export function BacktestPanel(_: BacktestPanelProps) {
  return null;
}
