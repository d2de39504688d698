import { at } from './Column';
import type { Formula } from './Formula';

export const bollingerFormula = (period: number, deviations: number): Formula<'upper' | 'middle' | 'lower'> => ({
  columns: ['upper', 'middle', 'lower'],
  fill({ close, count }, { upper, middle, lower }, from) {
    for (let i = Math.max(from, period - 1); i < count; i += 1) {
      // Counted from the last close, so that equal prices have a deviation of exactly 0.
      const last = at(close, i);
      let sum = 0;
      for (let j = i - period + 1; j < i; j += 1) sum += at(close, j) - last;
      const mean = last + sum / period;
      let squares = 0;
      for (let j = i - period + 1; j <= i; j += 1) squares += (at(close, j) - mean) ** 2;
      const width = deviations * Math.sqrt(squares / period);
      upper[i] = mean + width;
      middle[i] = mean;
      lower[i] = mean - width;
    }
  },
});
