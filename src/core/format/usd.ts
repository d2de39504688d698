import { formatDecimals } from './decimals';
import { type Figure, showFigure } from './writeNumber';

/** "$1,234.50" */
export const formatUsd = (amount: Figure, decimals = 2): string =>
  showFigure(amount, (number) => `$${formatDecimals(number, decimals)}`);

/** "$1,234", or "$1,234.50" if there are cents, so that a confirmation shows what is sent. */
export const formatUsdInFull = (amount: Figure): string =>
  showFigure(amount, (number) => formatUsd(number, Number.isInteger(number) ? 0 : 2));
