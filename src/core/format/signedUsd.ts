import { formatDecimals } from './decimals';
import { type Figure, showFigure } from './writeNumber';

/** "+$1,234.50", "−$0.46" */
export const formatSignedUsd = (amount: Figure, decimals = 2): string =>
  showFigure(amount, (number) => `${number >= 0 ? '+' : '−'}$${formatDecimals(Math.abs(number), decimals)}`);
