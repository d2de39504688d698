import { at } from './Column';
import type { Formula } from './Formula';

/** Money flow index: like an RSI, but of the value traded in rising and falling bars. 100 if none fell. */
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
