import { ScreenUnavailable } from '#blocks/screens/ScreenUnavailable';
import type { BacktestCourse } from '#engines/bots/backtestCourse';
import { lazyPart } from '#ui/lazyPart';
import './backtestChart.css';

interface BacktestChartProps {
  /** Has at least one price. */
  readonly course: BacktestCourse;
}

const Loading = () => <div className="backtest-chart" aria-busy="true" />;

/** Static picture of a backtest: prices, fills and equity. */
export const BacktestChart = lazyPart<BacktestChartProps>(
  () => import('./DrawnBacktestChart'),
  Loading,
  ScreenUnavailable,
);
