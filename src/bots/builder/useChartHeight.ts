import { useSyncExternalStore } from 'react';

/** Height in px of what surrounds a chart above the form: bars, warnings, and the form's beginning. */
const AROUND = 364;

function chartHeight(): number {
  const { innerWidth, innerHeight } = window;
  const height = Math.min(820, Math.max(360, Math.round(0.62 * innerHeight)));
  const isAboveForm = innerWidth > 768 && innerWidth <= 1100;
  return isAboveForm ? Math.min(height, Math.max(220, innerHeight - AROUND)) : height;
}

function subscribe(onChange: () => void) {
  window.addEventListener('resize', onChange);
  return () => window.removeEventListener('resize', onChange);
}

/** Height for the chart of a builder, in px. Follows the size of the window. */
export const useChartHeight = (): number => useSyncExternalStore(subscribe, chartHeight);
