import { useEffect } from 'react';
import type { ChartHost } from '#charting/ChartHost';
import { chartDecimals } from '#core/format/chartPrices';

/** Gives the price scale as many decimals as the prices need. Only real changes are passed on: each costs a redraw. */
export function usePriceDecimals(host: ChartHost | null): void {
  useEffect(() => {
    let decimals: number | undefined;
    function adapt(): void {
      const last = host?.bars.list.at(-1);
      if (!last || chartDecimals(last.close) === decimals) return;
      decimals = chartDecimals(last.close);
      host?.style({ decimals });
    }
    // A running replay has its bars on the chart before this effect subscribes.
    adapt();
    return host?.bars.onChange(adapt);
  }, [host]);
}
