import { at } from './Column';
import type { Formula } from './Formula';

/** Begins with the first close. */
export const emaFormula = (period: number): Formula<'ema'> => ({
  columns: ['ema'],
  fill({ close, count }, { ema }, from) {
    const weight = 2 / (period + 1);
    let last = from > 0 ? at(ema, from - 1) : at(close, 0);
    for (let i = from; i < count; i += 1) {
      if (i > 0) last = at(close, i) * weight + last * (1 - weight);
      ema[i] = last;
    }
  },
});
