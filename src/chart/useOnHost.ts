import { useEffect, useState } from 'react';
import type { ChartHost } from '#charting/ChartHost';
import { useMarketScene } from './MarketScene';

/** Adds something to the chart while the component is mounted. Null before the first effects. */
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
