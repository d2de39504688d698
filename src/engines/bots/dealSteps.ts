import type { Percent } from '#records/units';
import { comesFirst, priceShare } from './priceShare';

/** State of a deal between two fills. Prices are shares of the first buy's price. */
export interface DealStep {
  /** Number of averaging orders that have filled. */
  readonly fills: number;
  readonly average: number;
  /** Price of the next averaging order; null after the last one. */
  readonly next: number | null;
}

interface Order {
  readonly devPct: Percent;
  readonly margin: number;
}

/** States of a deal: after its first buy, and after each averaging order. */
export function dealSteps(base: number, orders: readonly Order[], direction: string | null | undefined): DealStep[] {
  const prices = orders.map(({ devPct }) => priceShare(devPct, direction));
  let [spent, bought] = [base, base];
  const filled = orders.map(({ devPct, margin }, index) => {
    spent += margin;
    bought += margin / priceShare(devPct, direction);
    return { fills: index + 1, average: spent / bought, next: prices[index + 1] ?? null };
  });
  return [{ fills: 0, average: 1, next: prices[0] ?? null }, ...filled];
}

/**
 * State in which a deal ends if the price moves against it. The exit is at `exitPerAverage` times the average price,
 * and comes before the next order or after the last one.
 */
export const lastStep = (steps: readonly DealStep[], exitPerAverage: number, direction: string | null | undefined) =>
  steps.find(({ average, next }) => next === null || comesFirst(average * exitPerAverage, next, direction));
