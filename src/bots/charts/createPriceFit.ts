import { joinStops } from '#base/joinStops';
import type { ChartHost } from '#charting/ChartHost';

/**
 * Fits the price scale to the bars and some prices, and then leaves it: a line that is moved in a form moves over a chart
 * that rests. Other bars are fitted anew.
 */
export function createPriceFit(host: ChartHost) {
  let hasPrices = false;
  let isDue = true;
  function fitAnew(): void {
    isDue = true;
    host.priceScale({ isAuto: true });
  }
  const stop = joinStops(
    host.bars.onChange(({ kind }) => kind === 'replaced' && fitAnew()),
    host.onRedraw(() => {
      if (!isDue || !hasPrices || host.bars.list.length === 0) return;
      isDue = false;
      host.priceScale({ isAuto: false });
    }),
  );
  return {
    fitAnew,
    show(prices: readonly number[]): void {
      hasPrices = prices.length > 0;
      host.fitAlso(prices);
    },
    remove: stop,
  };
}
