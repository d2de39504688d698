import { roundDecimal } from '#base/roundDecimal';
import { toDecimalText } from '#records/units';

/** A setting as it was typed: "12.5", "0.1235"; "-" without one. */
export const plainNumber = (figure: number | null): string =>
  figure === null ? '-' : toDecimalText(roundDecimal(figure, 4));
