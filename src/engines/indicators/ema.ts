/*
 * Smooths closes with weights that fade exponentially. The previous value in the `ema` column is
 * all the state there is, so `fill` resumes from the row before `from`.
 */
import { at } from './Column';
import type { Formula } from './Formula';
import { colorSetting, type LineIndicator, periodSetting } from './Indicator';

/** Starts with the first close. */
export const emaFormula = (period: number): Formula<'ema'> => ({
  columns: ['ema'],
  fill({ close, count }, { ema }, from) {
    const weight = 2 / (period + 1);
    let last = from > 0 ? at(ema, from - 1) : at(close, 0);
    for (let i = from; i < count; i += 1) {
      // With period 3 the weight is 0.5: closes 10, 20, 30 give 10, 15, 22.5. Bar 0 is skipped, as
      // `last` already holds its close.
      if (i > 0) last = at(close, i) * weight + last * (1 - weight);
      ema[i] = last;
    }
  },
});

export const ema: LineIndicator<{ period: number; color: string }> = {
  key: 'ema',
  name: () => 'EMA',
  isList: true,
  settings: { period: periodSetting(20), color: colorSetting('#f5a623') },
  barsNeeded: () => 1,
  formula: ({ period }) => emaFormula(period),
  lines: [{ column: 'ema', color: 'color' }],
  pane: 0,
  hasLabel: false,
};
