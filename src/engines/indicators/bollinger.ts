/*
 * Draws a band around the moving average of the closes, as wide as a multiple of their standard
 * deviation. `fill` works out every window afresh from the closes, so it needs no helper columns
 * and can start at any bar. The indicator below passes the user's period and multiple to it.
 */
import { at } from './Column';
import type { Formula } from './Formula';
import { colorSetting, type LineIndicator, periodSetting } from './Indicator';

export const bollingerFormula = (period: number, deviations: number): Formula<'upper' | 'middle' | 'lower'> => ({
  columns: ['upper', 'middle', 'lower'],
  fill({ close, count }, { upper, middle, lower }, from) {
    for (let i = Math.max(from, period - 1); i < count; i += 1) {
      // Distances are measured from the last close. Squares of whole prices are so large that the deviation would be
      // lost in rounding.
      const last = at(close, i);
      let sum = 0;
      let squares = 0;
      // Stops before bar `i`, whose distance to itself is 0. The divisor is still the full
      // `period`.
      for (let j = i - period + 1; j < i; j += 1) {
        const distance = at(close, j) - last;
        sum += distance;
        squares += distance * distance;
      }
      const mean = last + sum / period;
      // Closes 1, 2, 3 have distances -2 and -1 from 3, so `sum` is -3, `squares` 5 and the
      // variance (5 - 9 / 3) / 3 = 0.67. Rounding can push a variance near 0 below it, where the
      // root would be NaN.
      const width = deviations * Math.sqrt(Math.max(0, (squares - (sum * sum) / period) / period));
      upper[i] = mean + width;
      middle[i] = mean;
      lower[i] = mean - width;
    }
  },
});

export const bollinger: LineIndicator<{ period: number; stddev: number; color: string; colorMid: string }> = {
  key: 'bb',
  name: ({ period, stddev }) => `Bollinger Bands (${period}, ${stddev})`,
  settings: {
    period: periodSetting(20),
    stddev: { is: 2, label: 'chartCard.indSetLabelStdDev', min: 0.5, step: 0.1, orElse: 2 },
    color: colorSetting('#94a3b8', 'chartCard.indSetLabelColorUpperLower'),
    colorMid: colorSetting('#cbd5e1', 'chartCard.indSetLabelColorMidSma'),
  },
  barsNeeded: ({ period }) => period,
  formula: ({ period, stddev }) => bollingerFormula(period, stddev),
  lines: [
    { column: 'upper', color: 'color', width: 1 },
    { column: 'middle', color: 'colorMid', width: 1, dash: 'dashed' },
    { column: 'lower', color: 'color', width: 1 },
  ],
  pane: 0,
  hasLabel: false,
};
