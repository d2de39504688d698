import { useEffect } from 'react';
import type { ChartHost } from '#charting/ChartHost';
import { chartDecimals } from '#core/format/chartPrices';

/** Gives the price scale as many decimals as prices of this size need. A change is dear, so only others are told. */
export function usePriceDecimals(host: ChartHost | null): void {
  useEffect(() => {
    let decimals: number | undefined;
    function adapt(): void {
      const last = host?.bars.list.at(-1);
      if (!last || chartDecimals(last.close) === decimals) return;
      decimals = chartDecimals(last.close);
      host?.style({ decimals });
    }
    // A replay that goes on has its bars there before anybody can hear of them.
    adapt();
    return host?.bars.onChange(adapt);
  }, [host]);
}
