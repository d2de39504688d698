/*
 * Writes numbers with a fixed or a highest count of decimals, with or without grouping and sign.
 * The formatters for figures leave missing input to showFigure.
 */
import { numberOrNull } from '#base/numberOrNull';
import { type Figure, showFigure, writeNumber, writeSigned } from './writeNumber';

/** "1,234.50" */
export const formatDecimals = (figure: Figure, decimals = 2): string =>
  showFigure(figure, (number) => writeNumber(number, decimals, { grouped: true }));

/** "1,234.5" */
export const formatBalanceShort = (balance: Figure): string =>
  showFigure(balance, (number) => writeNumber(number, 2, { least: 0, grouped: true }));

/** "1234.50" */
export const fixed2 = (figure: Figure): string => showFigure(figure, (number) => writeNumber(number, 2));

/** "+1234.50" */
export const signedFixed2 = (figure: Figure): string => showFigure(figure, (number) => writeSigned(number, 2));

/** A value from the details of a refusal. Numbers are written like "1,234.5", anything else stays as it is. */
export function formatDetailNumber(value: unknown, most = 4): string {
  // Text with a number in it is formatted too, while "SHORT" passes through unchanged. Null and
  // undefined become an empty text, not a dash.
  const number = numberOrNull(value);
  return number === null ? String(value ?? '') : writeNumber(number, most, { least: 0, grouped: true });
}
