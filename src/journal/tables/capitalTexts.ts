import { numberOrNull } from '#base/numberOrNull';
import { type Figure, writeNumber } from '#core/format/writeNumber';

/** What stands in these tables where something is missing. */
const NONE = '-';

function signed(figure: Figure, write: (size: string) => string): string {
  const number = numberOrNull(figure);
  if (number === null) return NONE;
  const size = write(writeNumber(Math.abs(number), 2));
  if (isNothing(number)) return size;
  return (number > 0 ? '+' : '-') + size;
}

/** Less than half a cent, or than half a hundredth of a percent. */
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

/** What gives a result its colour: one that reads as zero has none. */
export function resultInSight(figure: Figure): number | null {
  const number = numberOrNull(figure);
  return number !== null && isNothing(number) ? 0 : number;
}
