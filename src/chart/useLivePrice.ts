import { useSyncExternalStore } from 'react';
import { useChartScene } from './ChartScene';

/** What the pair costs now. Only those on the watchlist come with a price; for the others the last bar knows it. */
export function useLivePrice(): number | null {
  const { host, pair } = useChartScene();
  const { bars } = host;
  const lastClose = useSyncExternalStore(bars.onChange, () => bars.list.at(-1)?.close ?? null);
  return pair.price > 0 ? pair.price : lastClose;
}
