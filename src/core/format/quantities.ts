import { roundDecimal } from '#base/roundDecimal';
import { formatDecimals } from './decimals';
import { type Figure, showFigure } from './writeNumber';

/** The largest share of a quantity that rounding may change. */
const MOST_LOST = 0.05;

/** The usual number of decimals, or more if rounding would change too much: 0.0004 BTC are not "0.000 BTC". */
export function quantityDecimals(qty: number, usual: number): number {
  const size = Math.abs(qty);
  const isLeft = Math.abs(roundDecimal(size, usual) - size) <= size * MOST_LOST;
  return isLeft ? usual : Math.ceil(-Math.log10(size)) + 1;
}

/** "1,234.50", "0.00040" */
export const formatQuantity = (qty: Figure, decimals: number): string =>
  showFigure(qty, (number) => formatDecimals(number, quantityDecimals(number, decimals)));
