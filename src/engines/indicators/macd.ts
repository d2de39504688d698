/*
 * Shows the gap between a fast and a slow exponential average of the closes, a smoothed signal
 * line of that gap, and their difference as a histogram. `fill` carries three running averages
 * from bar to bar and stores them in columns, so a later call can go on from the row before
 * `from`. The indicator maps its settings to the formula and three of the five columns to lines.
 */
import { at } from './Column';
import type { Formula } from './Formula';
import { colorSetting, type LineIndicator, oscBand } from './Indicator';

type Name = 'histogram' | 'macd' | 'signal' | 'fast' | 'slow';

/** All three lines begin once the slow period is full, even if the fast one is longer. */
export const macdFormula = (fast: number, slow: number, signal: number): Formula<Name> => ({
  columns: ['histogram', 'macd', 'signal', 'fast', 'slow'],
  fill({ close, count }, rows, from) {
    const [fastWeight, slowWeight, signalWeight] = [2 / (fast + 1), 2 / (slow + 1), 2 / (signal + 1)];
    let fastMean = from > 0 ? at(rows.fast, from - 1) : at(close, 0);
    let slowMean = from > 0 ? at(rows.slow, from - 1) : at(close, 0);
    // What is read here before bar `slow - 1` is never used, as that bar sets the signal anew.
    let signalMean = from > 0 ? at(rows.signal, from - 1) : 0;
    for (let i = from; i < count; i += 1) {
      if (i > 0) {
        fastMean = at(close, i) * fastWeight + fastMean * (1 - fastWeight);
        slowMean = at(close, i) * slowWeight + slowMean * (1 - slowWeight);
      }
      rows.fast[i] = fastMean;
      rows.slow[i] = slowMean;
      // Must come after the two averages are stored. Otherwise a call that resumes during the
      // first bars would find no state to go on from.
      if (i < slow - 1) continue;
      const macd = fastMean - slowMean;
      // The signal starts with the first MACD value, so the histogram begins at 0. With a signal
      // period of 9, later values weigh 0.2 and the old signal 0.8.
      signalMean = i === slow - 1 ? macd : macd * signalWeight + signalMean * (1 - signalWeight);
      rows.macd[i] = macd;
      rows.signal[i] = signalMean;
      rows.histogram[i] = macd - signalMean;
    }
  },
});

export const macd: LineIndicator<{
  fast: number;
  slow: number;
  signal: number;
  colorLine: string;
  colorSignal: string;
}> = {
  key: 'macd',
  name: ({ fast, slow, signal }) => `MACD (${fast}, ${slow}, ${signal})`,
  settings: {
    fast: { is: 12, label: 'chartCard.indSetLabelFast', min: 1, orElse: 12 },
    slow: { is: 26, label: 'chartCard.indSetLabelSlow', min: 1, orElse: 26 },
    signal: { is: 9, label: 'chartCard.indSetLabelSignal', min: 1, orElse: 9 },
    colorLine: colorSetting('#3b82f6', 'chartCard.indSetLabelColorLine'),
    colorSignal: colorSetting('#f97316', 'chartCard.indSetLabelColorSignal'),
  },
  band: oscBand(null, 0, null),
  // The default periods give 26 + 9 = 35. Shorter ones still ask for 35 bars, and longer ones
  // raise the number.
  barsNeeded: ({ slow, signal }) => Math.max(35, slow + signal),
  formula: ({ fast, slow, signal }) => macdFormula(fast, slow, signal),
  lines: [
    { column: 'histogram', kind: 'columns' },
    { column: 'macd', color: 'colorLine' },
    { column: 'signal', color: 'colorSignal', width: 1 },
  ],
  pane: 2,
  decimals: 4,
  hasLabel: true,
};
