import { at } from './Column';
import type { Formula } from './Formula';
import { colorSetting, type LineIndicator } from './Indicator';

/** On-balance volume: volume of rising bars minus that of falling ones, since the first loaded bar. */
export const obvFormula: Formula<'obv'> = {
  columns: ['obv'],
  fill({ close, volume, count }, { obv }, from) {
    let total = from > 0 ? at(obv, from - 1) : 0;
    let before = at(close, Math.max(0, from - 1));
    for (let i = from; i < count; i += 1) {
      const price = at(close, i);
      // An `if` here would be five times as slow, because processors can't predict its branch.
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
