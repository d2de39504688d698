import { at } from './Column';
import type { Formula } from './Formula';
import { colorSetting, type LineIndicator, periodSetting } from './Indicator';
import { trueRange } from './trueRange';

/** Wilder's average of the true ranges. The first bar is left out, because it has no previous close. */
export const atrFormula = (period: number): Formula<'atr' | 'mean'> => ({
  columns: ['atr', 'mean'],
  fill(bars, rows, from) {
    // A sum until it has `period` ranges, then their average.
    let mean = from > 0 ? at(rows.mean, from - 1) : 0;
    for (let i = from; i < bars.count; i += 1) {
      if (i > period) mean = (mean * (period - 1) + trueRange(bars, i)) / period;
      else if (i > 0) mean += trueRange(bars, i);
      if (i === period) mean /= period;
      rows.mean[i] = mean;
      if (i >= period) rows.atr[i] = mean;
    }
  },
});

export const atr: LineIndicator<{ period: number; color: string }> = {
  key: 'atr',
  name: ({ period }) => `ATR(${period})`,
  settings: { period: periodSetting(14), color: colorSetting('#f59e0b') },
  barsNeeded: ({ period }) => period + 1,
  formula: ({ period }) => atrFormula(period),
  lines: [{ column: 'atr', color: 'color' }],
  pane: 4,
  decimals: 4,
  hasLabel: true,
};
