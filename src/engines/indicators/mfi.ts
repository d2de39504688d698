import { at } from './Column';
import type { Formula } from './Formula';

/** Money flow index: an RSI in which each change counts with its traded value. 100 if the price never fell. */
export const mfiFormula = (period: number): Formula<'mfi'> => ({
  columns: ['mfi'],
  fill({ typical, volume, count }, { mfi }, from) {
    for (let i = Math.max(from, period); i < count; i += 1) {
      let rising = 0;
      let falling = 0;
      for (let j = i - period + 1; j <= i; j += 1) {
        const price = at(typical, j);
        const before = at(typical, j - 1);
        if (price > before) rising += price * at(volume, j);
        else if (price < before) falling += price * at(volume, j);
      }
      mfi[i] = falling === 0 ? 100 : 100 - 100 / (1 + rising / falling);
    }
  },
});
