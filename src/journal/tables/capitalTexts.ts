import { numberOrNull } from '#base/numberOrNull';
import { type Figure, writeNumber } from '#core/format/writeNumber';

/** Shown for missing figures in these tables. */
const NONE = '-';

function signed(figure: Figure, write: (size: string) => string): string {
  const number = numberOrNull(figure);
  if (number === null) return NONE;
  const size = write(writeNumber(Math.abs(number), 2));
  if (isNothing(number)) return size;
  return (number > 0 ? '+' : '-') + size;
}

/** Whether a figure reads as zero when written with two decimals. */
const isNothing = (number: number): boolean => Math.abs(number) < 0.005;

/** "$1100.00" */
export function capitalAmount(amount: Figure): string {
  const number = numberOrNull(amount);
  return number === null ? NONE : `$${writeNumber(number, 2)}`;
}

/** "+$100.00", "-$0.01", "$0.00" */
export const capitalResult = (amount: Figure): string => signed(amount, (size) => `$${size}`);

/** "+10.00%" */
export const capitalReturn = (percent: Figure): string => signed(percent, (size) => `${size}%`);

/** Figure that gives a result its colour: 0, which has none, if the result reads as zero. */
export function resultInSight(figure: Figure): number | null {
  const number = numberOrNull(figure);
  return number !== null && isNothing(number) ? 0 : number;
}
