/*
 * Divides the money traded so far by the volume traded so far. Both totals are stored per bar, so
 * a run that starts at `from` continues from the row before it and needs no older bars.
 */
import { at } from './Column';
import type { Formula } from './Formula';
import { colorSetting, type LineIndicator } from './Indicator';

/** Average price since the first loaded bar, weighted by volume. */
export const vwapFormula: Formula<'vwap' | 'money' | 'volume'> = {
  columns: ['vwap', 'money', 'volume'],
  fill(bars, rows, from) {
    let money = from > 0 ? at(rows.money, from - 1) : 0;
    let volume = from > 0 ? at(rows.volume, from - 1) : 0;
    for (let i = from; i < bars.count; i += 1) {
      money += at(bars.typical, i) * at(bars.volume, i);
      volume += at(bars.volume, i);
      rows.money[i] = money;
      rows.volume[i] = volume;
      // Until some volume has been traded there is no average, and 0 / 0 is not written.
      if (volume > 0) rows.vwap[i] = money / volume;
    }
  },
};

export const vwap: LineIndicator<{ color: string }> = {
  key: 'vwap',
  name: () => 'VWAP',
  settings: { color: colorSetting('#fbbf24') },
  barsNeeded: () => 1,
  formula: () => vwapFormula,
  lines: [{ column: 'vwap', color: 'color' }],
  pane: 0,
  hasLabel: true,
};
