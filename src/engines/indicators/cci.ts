import { at } from './Column';
import type { Formula } from './Formula';

export const cciFormula = (period: number): Formula<'cci'> => ({
  columns: ['cci'],
  fill({ typical, count }, { cci }, from) {
    for (let i = Math.max(from, period - 1); i < count; i += 1) {
      // Counted from the last price: a rounded mean of equal prices would give 67 instead of 0.
      const last = at(typical, i);
      let sum = 0;
      for (let j = i - period + 1; j < i; j += 1) sum += at(typical, j) - last;
      const mean = last + sum / period;
      let distance = 0;
      for (let j = i - period + 1; j <= i; j += 1) distance += Math.abs(at(typical, j) - mean);
      cci[i] = distance === 0 ? 0 : (last - mean) / (0.015 * (distance / period));
    }
  },
});
