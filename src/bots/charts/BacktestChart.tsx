import { ScreenUnavailable } from '#blocks/screens/ScreenUnavailable';
import type { BacktestCourse } from '#engines/bots/backtestCourse';
import { lazyPart } from '#ui/lazyPart';
import './backtestChart.css';

interface BacktestChartProps {
  /** With at least one price. */
  readonly course: BacktestCourse;
}

const Loading = () => <div className="backtest-chart" aria-busy="true" />;

/** What a backtest has traded: a picture, that can't be moved. */
export const BacktestChart = lazyPart<BacktestChartProps>(
  () => import('./DrawnBacktestChart'),
  Loading,
  ScreenUnavailable,
);
