import { formatDecimals } from './decimals';
import type { Figure } from './writeNumber';

const MOST_DECIMALS = 8;

/** The smallest prices that a chart writes with 1, 2, 3… decimals. */
const LEAST_PRICES = [1000, 10, 1, 0.1, 0.01, 0.001, 0.0001];

/** Number of decimals for prices of this size on a chart. */
export function chartDecimals(price: number): number {
  const decimals = LEAST_PRICES.findIndex((least) => Math.abs(price) >= least) + 1;
  return decimals || MOST_DECIMALS;
}

/** "64,250.1" */
export const formatChartPrice = (price: Figure): string => formatDecimals(price, chartDecimals(Number(price)));
