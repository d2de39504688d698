import { formatDecimals } from './decimals';
import { type Figure, showFigure } from './writeNumber';

/** "$1,234.50" */
export const formatUsd = (amount: Figure, decimals = 2): string =>
  showFigure(amount, (number) => `$${formatDecimals(number, decimals)}`);
