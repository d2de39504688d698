/*
 * Measures how far the typical price lies from its moving average, in units of the mean absolute
 * deviation. Every window is worked out afresh, so `fill` can start at any bar without stored
 * state.
 */
import { at } from './Column';
import type { Formula } from './Formula';
import { colorSetting, type LineIndicator, oscBand, periodSetting } from './Indicator';

export const cciFormula = (period: number): Formula<'cci'> => ({
  columns: ['cci'],
  fill({ typical, count }, { cci }, from) {
    for (let i = Math.max(from, period - 1); i < count; i += 1) {
      // Distances are measured from the last price. With equal prices, a rounded average would give a CCI of 67 instead
      // of 0.
      const last = at(typical, i);
      let sum = 0;
      for (let j = i - period + 1; j < i; j += 1) sum += at(typical, j) - last;
      const mean = last + sum / period;
      let distance = 0;
      // Unlike the loop above, this one includes bar `i`, because its distance to the mean is
      // usually not 0.
      for (let j = i - period + 1; j <= i; j += 1) distance += Math.abs(at(typical, j) - mean);
      // Prices 1, 2, 3 have mean 2 and a mean distance of 2/3, so the CCI is 1 / (0.015 * 2/3) =
      // 100.
      cci[i] = distance === 0 ? 0 : (last - mean) / (0.015 * (distance / period));
    }
  },
});

export const cci: LineIndicator<{ period: number; color: string }> = {
  key: 'cci',
  name: ({ period }) => `CCI(${period})`,
  settings: { period: periodSetting(20, 2, 20), color: colorSetting('#a78bfa') },
  band: oscBand(100, 0, -100),
  barsNeeded: ({ period }) => period + 1,
  formula: ({ period }) => cciFormula(period),
  lines: [{ column: 'cci', color: 'color' }],
  pane: 1,
  decimals: 1,
  hasLabel: true,
};
