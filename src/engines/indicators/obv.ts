import { at } from './Column';
import type { Formula } from './Formula';
import { colorSetting, type LineIndicator } from './Indicator';

/** The volume of rising bars less that of falling ones, since the first bar that is loaded. */
export const obvFormula: Formula<'obv'> = {
  columns: ['obv'],
  fill({ close, volume, count }, { obv }, from) {
    let total = from > 0 ? at(obv, from - 1) : 0;
    let before = at(close, Math.max(0, from - 1));
    for (let i = from; i < count; i += 1) {
      const price = at(close, i);
      // Nobody can foretell the branch of an `if` here, which makes it five times as slow.
      total += (Number(price > before) - Number(price < before)) * at(volume, i);
      before = price;
      obv[i] = total;
    }
  },
};

export const obv: LineIndicator<{ color: string }> = {
  key: 'obv',
  name: () => 'OBV',
  settings: { color: colorSetting('#06b6d4') },
  barsNeeded: () => 1,
  formula: () => obvFormula,
  lines: [{ column: 'obv', color: 'color' }],
  pane: 1,
  hasOwnScale: true,
  hasLabel: true,
};
