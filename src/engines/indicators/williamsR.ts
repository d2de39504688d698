/*
 * Measures how far the close lies below the highest high of the period, as a negative percentage
 * of the range. As in the stochastic, the columns for the extremes hold bar indexes, which each
 * bar passes on to the next search and a resumed run reads from the row before `from`.
 */
import { at } from './Column';
import { highestBar, lowestBar } from './extremes';
import type { Formula } from './Formula';
import { colorSetting, type LineIndicator, oscBand, periodSetting } from './Indicator';

/** -100 at the lowest low of the period, 0 at its highest high. */
export const williamsRFormula = (period: number): Formula<'williamsR' | 'highest' | 'lowest'> => ({
  columns: ['williamsR', 'highest', 'lowest'],
  fill({ high, low, close, count }, rows, from) {
    let highest = from > 0 ? at(rows.highest, from - 1) : Number.NaN;
    let lowest = from > 0 ? at(rows.lowest, from - 1) : Number.NaN;
    for (let i = Math.max(from, period - 1); i < count; i += 1) {
      highest = highestBar(high, i, period, highest);
      lowest = lowestBar(low, i, period, lowest);
      rows.highest[i] = highest;
      rows.lowest[i] = lowest;
      const top = at(high, highest);
      const range = top - at(low, lowest);
      // High 110, low 90 and close 95 give 15 / 20 * -100 = -75. Without any range the result is
      // 0, as at the top.
      rows.williamsR[i] = range === 0 ? 0 : ((top - at(close, i)) / range) * -100;
    }
  },
});

export const williamsR: LineIndicator<{ period: number; color: string }> = {
  key: 'williamsR',
  name: ({ period }) => `Williams %R(${period})`,
  settings: { period: periodSetting(14, 2, 14), color: colorSetting('#f59e0b') },
  band: oscBand(-20, -50, -80),
  barsNeeded: ({ period }) => period + 1,
  formula: ({ period }) => williamsRFormula(period),
  lines: [{ column: 'williamsR', color: 'color' }],
  pane: 1,
  decimals: 1,
  hasLabel: true,
};
