import { useSyncExternalStore } from 'react';

const chartHeight = () => Math.min(820, Math.max(360, Math.round(0.62 * window.innerHeight)));

function subscribe(onChange: () => void) {
  window.addEventListener('resize', onChange);
  return () => window.removeEventListener('resize', onChange);
}

/** Height for the chart of a DCA builder, in px. Follows the height of the window. */
export const useChartHeight = (): number => useSyncExternalStore(subscribe, chartHeight);
