import type { GridMinSpec } from '#records/gridBots';
import type { Pair } from '#service/prices/pairs';
import { LEAST_VALUE } from '#service/world/exchange/orderTerms';

const quantityStep = ({ quantityDecimals }: Pair): number => 10 ** -quantityDecimals;

/** Smallest order that the exchange accepts for a pair. */
export const leastOrder = (pair: Pair): GridMinSpec => ({
  supported: true,
  min_notional: LEAST_VALUE,
  min_qty: quantityStep(pair),
  qty_step: quantityStep(pair),
});

/** Least margin with which a bot can buy at this price: whole steps of quantity, rounded up to the cent. */
export function leastMargin(pair: Pair, price: number, leverage: number): number {
  const step = quantityStep(pair) * price;
  const value = Math.max(Math.ceil(LEAST_VALUE / step), 1) * step;
  return Math.ceil((value / leverage) * 100) / 100;
}
