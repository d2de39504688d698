import type { ChartHost } from '#charting/ChartHost';

/** Prices further away than this many heights of the visible bars may be half typed, and would flatten the bars. */
const REACH = 2.2;

/**
 * Prices for `fitAlso` that keep those of an order visible. They are somewhat further from the market and stay while
 * that is enough, because stop and targets may follow each tick.
 */
export function restingPrices(prices: readonly number[], before: readonly number[], market: number): readonly number[] {
  return prices.map((price) => {
    const way = price - market;
    const isNear = (kept: number) => (kept - market) / way >= 1 && (kept - market) / way <= 1.3;
    return before.find(isNear) ?? price + way * 0.1;
  });
}

/** Keeps prices of an order visible, so that they can be dragged. */
export function createExitFit(host: ChartHost) {
  let fitted: readonly number[] = [];
  function keepInSight(next: readonly number[]): void {
    if (next.join() === fitted.join()) return;
    fitted = next;
    host.fitAlso(next, REACH);
  }
  return {
    show(prices: readonly number[]): void {
      const market = host.bars.list.at(-1)?.close;
      keepInSight(market === undefined ? prices : restingPrices(prices, fitted, market));
    },
    remove: () => keepInSight([]),
  };
}
