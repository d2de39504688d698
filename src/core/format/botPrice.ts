import { formatGridPrice } from './gridTexts';
import { type Figure, showFigure } from './writeNumber';

/**
 * Price on cards and pages of bots: "$64,218", "$12.80", "$0.6924". Precise enough to tell the levels of a grid apart.
 */
export const botPrice = (price: Figure): string => showFigure(price, (number) => `$${formatGridPrice(number)}`);
