import { useSyncExternalStore } from 'react';
import { useChartScene } from './ChartScene';

/** Whether the chart shows the market, and no replay. */
export function useIsLive(): boolean {
  const { bars } = useChartScene().host;
  return useSyncExternalStore(bars.onChange, () => bars.origin === 'live');
}
