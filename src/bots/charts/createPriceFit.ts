import { joinStops } from '#base/joinStops';
import type { ChartHost } from '#charting/ChartHost';
import type { Direction } from '#records/units';

/**
 * Fits the price scale to the bars and to `prices`, and then keeps it still, so that a line that follows a form moves
 * over a resting chart. Fits again when the bars are replaced or the bot's direction changes.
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
      // `fitAlso` redraws the whole chart, so it is called only while a fit is due.
      if (direction !== fittedFor) fitAnew();
      else if (isDue) host.fitAlso(prices);
      fittedFor = direction;
    },
    remove: stop,
  };
}
