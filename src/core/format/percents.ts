/*
 * Writes changes and funding rates as percentages with a sign. The inputs are already percentages,
 * so nothing is multiplied by 100, and missing figures show a placeholder.
 */
import { numberOrNull } from '#base/numberOrNull';
import { formatDecimals } from './decimals';
import { type Figure, MISSING, showFigure, writeSigned } from './writeNumber';

interface ChangeBadge {
  readonly text: string;
  readonly sign: -1 | 0 | 1;
}

/** A change in percent, and its sign. */
export function formatChangeBadge(change: Figure): ChangeBadge {
  const percent = numberOrNull(change);
  if (percent === null) return { text: MISSING, sign: 0 };
  // Taken before rounding, so 0.001 has the sign 1 although the text has two decimals.
  const sign = percent > 0 ? 1 : -1;
  return { text: `${writeSigned(percent, 2)}%`, sign: percent === 0 ? 0 : sign };
}

/** "+3.40%", "−0.46%" */
export const formatSignedPercent = (percent: Figure, decimals = 2): string =>
  showFigure(percent, (number) => `${number >= 0 ? '+' : '−'}${formatDecimals(Math.abs(number), decimals)}%`);

/** The rate is already in percent. */
export const formatFundingRate = (rate: Figure): string => showFigure(rate, (percent) => `${writeSigned(percent, 4)}%`);
