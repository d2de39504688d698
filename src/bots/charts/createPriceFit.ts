import { joinStops } from '#base/joinStops';
import type { ChartHost } from '#charting/ChartHost';
import type { Direction } from '#records/units';

/**
 * Fits the price scale to the bars and some prices, and then leaves it: a line that is moved in a form moves over a chart
 * that rests. Other bars are fitted anew, and so is a bot that has turned round.
 */
export function createPriceFit(host: ChartHost) {
  let prices: readonly number[] = [];
  let fittedFor: Direction | undefined;
  let isDue = true;
  function fitAnew(): void {
    isDue = true;
    host.fitAlso(prices);
    host.priceScale({ isAuto: true });
  }
  const stop = joinStops(
    host.bars.onChange(({ kind }) => kind === 'replaced' && fitAnew()),
    host.onRedraw(() => {
      if (!isDue || prices.length === 0 || host.bars.list.length === 0) return;
      isDue = false;
      host.priceScale({ isAuto: false });
    }),
  );
  return {
    fitAnew,
    show(next: readonly number[], direction?: Direction): void {
      prices = next;
      // Each time it is told, the whole chart is drawn anew.
      if (direction !== fittedFor) fitAnew();
      else if (isDue) host.fitAlso(prices);
      fittedFor = direction;
    },
    remove: stop,
  };
}
