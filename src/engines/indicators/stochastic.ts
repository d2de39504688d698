import { at } from './Column';
import { highestBar, lowestBar } from './extremes';
import type { Formula } from './Formula';

/** The fast one: %K as it is, %D its mean. */
export const stochasticFormula = (kPeriod: number, dPeriod: number): Formula<'k' | 'd' | 'highest' | 'lowest'> => ({
  columns: ['k', 'd', 'highest', 'lowest'],
  fill({ high, low, close, count }, rows, from) {
    let highest = from > 0 ? at(rows.highest, from - 1) : Number.NaN;
    let lowest = from > 0 ? at(rows.lowest, from - 1) : Number.NaN;
    for (let i = Math.max(from, kPeriod - 1); i < count; i += 1) {
      highest = highestBar(high, i, kPeriod, highest);
      lowest = lowestBar(low, i, kPeriod, lowest);
      rows.highest[i] = highest;
      rows.lowest[i] = lowest;
      const bottom = at(low, lowest);
      const range = at(high, highest) - bottom;
      rows.k[i] = range === 0 ? 50 : ((at(close, i) - bottom) / range) * 100;
      if (i < kPeriod + dPeriod - 2) continue;
      let sum = 0;
      for (let j = i - dPeriod + 1; j <= i; j += 1) sum += at(rows.k, j);
      rows.d[i] = sum / dPeriod;
    }
  },
});
