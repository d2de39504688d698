import { formatGridPrice } from './gridTexts';
import { type Figure, showFigure } from './writeNumber';

/** Prices on bots' tiles and pages: "$64,218", "$12.80", "$0.6924". The levels of a grid are told apart by them. */
export const botPrice = (price: Figure): string => showFigure(price, (number) => `$${formatGridPrice(number)}`);
