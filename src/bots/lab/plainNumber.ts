import { roundDecimal } from '#base/roundDecimal';
import { toDecimalText } from '#records/units';

/** Writes a setting without grouping and with up to 4 decimals: "12.5", "0.1235". "-" if null. */
export const plainNumber = (figure: number | null): string =>
  figure === null ? '-' : toDecimalText(roundDecimal(figure, 4));
