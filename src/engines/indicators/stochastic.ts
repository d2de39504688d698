/*
 * Shows where the close lies between the lowest low and the highest high of the last bars, from 0
 * to 100, with an average of that as a second line. The extremes are stored per bar and handed to
 * the next search, also when a run resumes at `from`.
 */
import { at } from './Column';
import { highestBar, lowestBar } from './extremes';
import type { Formula } from './Formula';
import { colorSetting, type LineIndicator, oscBand } from './Indicator';

/** Fast stochastic: %K is not smoothed, and %D is its average. */
export const stochasticFormula = (kPeriod: number, dPeriod: number): Formula<'k' | 'd' | 'highest' | 'lowest'> => ({
  columns: ['k', 'd', 'highest', 'lowest'],
  fill({ high, low, close, count }, rows, from) {
    // These are indexes of bars, not prices; NaN means that there is no earlier one.
    let highest = from > 0 ? at(rows.highest, from - 1) : Number.NaN;
    let lowest = from > 0 ? at(rows.lowest, from - 1) : Number.NaN;
    for (let i = Math.max(from, kPeriod - 1); i < count; i += 1) {
      highest = highestBar(high, i, kPeriod, highest);
      lowest = lowestBar(low, i, kPeriod, lowest);
      rows.highest[i] = highest;
      rows.lowest[i] = lowest;
      const bottom = at(low, lowest);
      const range = at(high, highest) - bottom;
      // A range without any height has no position to measure, so the middle is used instead of
      // dividing by zero.
      rows.k[i] = range === 0 ? 50 : ((at(close, i) - bottom) / range) * 100;
      // With periods of 14 and 3, %K starts at bar 13, so bar 15 is the first with three values to
      // average.
      if (i < kPeriod + dPeriod - 2) continue;
      let sum = 0;
      for (let j = i - dPeriod + 1; j <= i; j += 1) sum += at(rows.k, j);
      rows.d[i] = sum / dPeriod;
    }
  },
});

export const stochastic: LineIndicator<{ kPeriod: number; dPeriod: number; colorK: string; colorD: string }> = {
  key: 'stoch',
  name: ({ kPeriod, dPeriod }) => `Stochastic (${kPeriod}, ${dPeriod})`,
  settings: {
    kPeriod: { is: 14, label: 'chartCard.indSetLabelKPeriod', min: 1, orElse: 14 },
    dPeriod: { is: 3, label: 'chartCard.indSetLabelDPeriod', min: 1, orElse: 3 },
    colorK: colorSetting('#3b82f6', 'chartCard.indSetLabelColorK'),
    colorD: colorSetting('#f97316', 'chartCard.indSetLabelColorD'),
  },
  band: oscBand(80, 50, 20),
  barsNeeded: ({ kPeriod, dPeriod }) => kPeriod + dPeriod,
  formula: ({ kPeriod, dPeriod }) => stochasticFormula(kPeriod, dPeriod),
  lines: [
    { column: 'k', color: 'colorK' },
    { column: 'd', color: 'colorD', width: 1 },
  ],
  pane: 3,
  decimals: 1,
  hasLabel: true,
};
