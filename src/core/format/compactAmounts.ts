/*
 * Shortens large amounts to a figure with a letter, with a separate set of units and decimals for
 * each place of use. Each formatter lets showFigure deal with missing input, turns zero into the
 * missing mark, and hands the rest to one shared function. That function picks the unit, or falls
 * back to the formatter's own way of writing small amounts.
 */
import { formatDecimals } from './decimals';
import { type Figure, MISSING, showFigure, writeNumber } from './writeNumber';

interface Unit {
  /**
   * Both the least amount for this unit and the number by which amounts are divided.
   */
  readonly size: number;
  readonly letter: string;
  readonly decimals: number;
}

const TRILLIONS: Unit = { size: 1e12, letter: 'T', decimals: 2 };
const BILLIONS: Unit = { size: 1e9, letter: 'B', decimals: 2 };
const MILLIONS: Unit = { size: 1e6, letter: 'M', decimals: 2 };
const THOUSANDS: Unit = { size: 1e3, letter: 'K', decimals: 2 };

/** Writes the amount in the first unit that it reaches. Smaller amounts are written by `writeSmall`. */
function shorten(amount: number, units: readonly Unit[], writeSmall: (amount: number) => string): string {
  // Takes the first match, so lists of units must run from largest to smallest. With thousands
  // first, 1,250,000 would read "1250.00K".
  const unit = units.find(({ size }) => amount >= size);
  return unit ? writeNumber(amount / unit.size, unit.decimals) + unit.letter : writeSmall(amount);
}

const COMPACT_UNITS = [BILLIONS, MILLIONS, THOUSANDS];
/**
 * The spread copies a unit with other decimals and leaves the shared one unchanged. Here 1,250,000
 * gives "1.3M" and 1,500 gives "2K".
 */
const VOLUME_UNITS = [BILLIONS, { ...MILLIONS, decimals: 1 }, { ...THOUSANDS, decimals: 0 }];
const PICKER_UNITS = [BILLIONS, { ...MILLIONS, decimals: 1 }, { ...THOUSANDS, decimals: 1 }];
/**
 * Has no thousands, so amounts below a million are written out as whole numbers.
 */
const MARKET_CAP_UNITS = [TRILLIONS, BILLIONS, { ...MILLIONS, decimals: 1 }];

/** "1.25M" */
export const formatCompact = (amount: Figure): string =>
  showFigure(amount, (number) => (number === 0 ? MISSING : shorten(number, COMPACT_UNITS, formatDecimals)));

/** `formatCompact` with a third decimal for amounts below 100. */
export const formatCompactPrice = (amount: Figure): string =>
  showFigure(amount, (number) =>
    number === 0 ? MISSING : shorten(number, COMPACT_UNITS, (small) => formatDecimals(small, small < 100 ? 3 : 2)),
  );

/** "$1.3M" */
export const formatVolumeShort = (amount: Figure): string =>
  showFigure(amount, (number) => (number === 0 ? MISSING : `$${shorten(number, VOLUME_UNITS, formatDecimals)}`));

/** "1.5M", "999" */
export const formatPickerVolume = (amount: Figure): string =>
  showFigure(amount, (number) =>
    number === 0 ? MISSING : shorten(number, PICKER_UNITS, (small) => writeNumber(small, 0)),
  );

/** "$1.25T" */
export const formatMarketCap = (amount: Figure): string =>
  showFigure(amount, (number) =>
    number <= 0
      ? MISSING
      : `$${shorten(number, MARKET_CAP_UNITS, (small) => writeNumber(small, 0, { grouped: true }))}`,
  );
