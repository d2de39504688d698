/*
 * Measures how much of the recent price movement was upward, on a scale up to 100. The gain and
 * loss columns carry the state from bar to bar, so a run can resume at `from` with just the row
 * before it.
 */
import { at } from './Column';
import type { Formula } from './Formula';
import { colorSetting, type LineIndicator, oscBand, periodSetting } from './Indicator';

/** Wilder's RSI. Without losses it is 99.01 instead of 100. */
export const rsiFormula = (period: number): Formula<'rsi' | 'gain' | 'loss'> => ({
  columns: ['rsi', 'gain', 'loss'],
  fill({ close, count }, rows, from) {
    // Sums until the period is full, then averages.
    let gain = from > 0 ? at(rows.gain, from - 1) : 0;
    let loss = from > 0 ? at(rows.loss, from - 1) : 0;
    for (let i = from; i < count; i += 1) {
      const change = i > 0 ? at(close, i) - at(close, i - 1) : 0;
      const up = Math.max(change, 0);
      const down = Math.max(-change, 0);
      // The first bar has no change, so a period of 14 is full at bar 14, not 13. There the sums
      // become averages, which the branch below expects.
      if (i <= period) {
        gain += up;
        loss += down;
        if (i === period) {
          gain /= period;
          loss /= period;
        }
      } else {
        gain = (gain * (period - 1) + up) / period;
        loss = (loss * (period - 1) + down) / period;
      }
      rows.gain[i] = gain;
      rows.loss[i] = loss;
      // Without losses the ratio counts as 100, which gives 100 - 100 / 101. A flat market gets
      // this value too.
      if (i >= period) rows.rsi[i] = 100 - 100 / (1 + (loss === 0 ? 100 : gain / loss));
    }
  },
});

export const rsi: LineIndicator<{ period: number; color: string }> = {
  key: 'rsi',
  name: ({ period }) => `RSI(${period})`,
  settings: { period: periodSetting(14), color: colorSetting('#9580ff') },
  band: oscBand(70, 50, 30),
  barsNeeded: ({ period }) => period + 1,
  formula: ({ period }) => rsiFormula(period),
  lines: [{ column: 'rsi', color: 'color' }],
  pane: 1,
  decimals: 1,
  hasLabel: true,
};
