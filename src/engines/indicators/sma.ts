/*
 * Averages the last closes by means of a running sum, which is stored per bar so that a run can
 * resume at `from` without adding up the whole period again.
 */
import { at } from './Column';
import type { Formula } from './Formula';
import { colorSetting, type LineIndicator, periodSetting } from './Indicator';

/** Until the period is full, the average of all bars so far. */
export const smaFormula = (period: number): Formula<'sma' | 'sum'> => ({
  columns: ['sma', 'sum'],
  fill({ close, count }, rows, from) {
    let sum = from > 0 ? at(rows.sum, from - 1) : 0;
    for (let i = from; i < count; i += 1) {
      sum += at(close, i);
      if (i >= period) sum -= at(close, i - period);
      rows.sum[i] = sum;
      // With a period of 50, bar 9 divides by 10, and bars from 49 on divide by 50.
      rows.sma[i] = sum / Math.min(i + 1, period);
    }
  },
});

export const sma: LineIndicator<{ period: number; color: string }> = {
  key: 'sma',
  name: () => 'SMA',
  isList: true,
  settings: { period: periodSetting(50), color: colorSetting('#3b82f6') },
  barsNeeded: () => 1,
  formula: ({ period }) => smaFormula(period),
  lines: [{ column: 'sma', color: 'color' }],
  pane: 0,
  hasLabel: false,
};
