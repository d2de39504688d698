import { useEffect, useState } from 'react';
import type { ChartHost } from '#charting/ChartHost';
import { useMarketScene } from './MarketScene';

/** What a component adds to the chart for as long as it is there; null before the first effects. */
export function useOnHost<Added extends { remove(): void }>(add: (host: ChartHost) => Added): Added | null {
  const { host } = useMarketScene();
  const [added, setAdded] = useState<Added | null>(null);
  useEffect(() => {
    const own = add(host);
    setAdded(own);
    return () => own.remove();
  }, [host, add]);
  return added;
}
