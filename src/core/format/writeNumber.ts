import { numberOrNull } from '#base/numberOrNull';
import { roundDecimal } from '#base/roundDecimal';

/** A figure from outside, which may be missing or no number. */
export type Figure = number | string | null | undefined;

export const MISSING = '—';

interface Style {
  /** Smallest number of decimals. By default the same as the largest. */
  readonly least?: number;
  /** With commas between thousands. */
  readonly grouped?: boolean;
}

/** Creating a formatter takes many times longer than using it, and tables show hundreds of figures a second. */
const formats = new Map<string, Intl.NumberFormat>();

function formatOf(most: number, least: number, grouped: boolean): Intl.NumberFormat {
  const name = `${most} ${least} ${grouped}`;
  const known = formats.get(name);
  if (known) return known;
  const format = new Intl.NumberFormat('en-US', {
    maximumFractionDigits: most,
    minimumFractionDigits: least,
    useGrouping: grouped,
  });
  formats.set(name, format);
  return format;
}

/**
 * Writes a rounded number. All formatters use this, so that amounts are rounded the same way everywhere. The decimal
 * point stays a point in Indonesian, as exchanges write it.
 */
export function writeNumber(number: number, most: number, { least = most, grouped = false }: Style = {}): string {
  // The profit of a short position that has not moved is -0, which would read "-0.00".
  return formatOf(most, least, grouped).format(number === 0 ? 0 : roundDecimal(number, most));
}

/** `writeNumber` with a "+" for numbers that are not negative. */
export const writeSigned = (number: number, decimals: number): string =>
  (number >= 0 ? '+' : '') + writeNumber(number, decimals);

/** Writes a figure with `write`, or `MISSING` if there is none. */
export function showFigure(figure: Figure, write: (number: number) => string): string {
  const number = numberOrNull(figure);
  return number === null ? MISSING : write(number);
}
