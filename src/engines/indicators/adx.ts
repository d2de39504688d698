/*
 * Rates how strongly prices trend and in which direction. `fill` keeps smoothed sums of upward
 * moves, downward moves and true ranges, turns them into +DI and -DI, and averages their relative
 * gap into the ADX. The helper columns store this state for every bar, so a later call can resume
 * at `from`.
 */
import { at } from './Column';
import type { Formula } from './Formula';
import { colorSetting, type LineIndicator, oscBand, periodSetting } from './Indicator';
import { trueRange } from './trueRange';

type Name = 'adx' | 'plusDi' | 'minusDi' | 'up' | 'down' | 'range' | 'mean';

/** Wilder's ADX. The first bar counts too, so all lines begin a bar earlier than in textbooks. */
export const adxFormula = (period: number): Formula<Name> => ({
  columns: ['adx', 'plusDi', 'minusDi', 'up', 'down', 'range', 'mean'],
  fill(bars, rows, from) {
    const { high, low, count } = bars;
    let up = from > 0 ? at(rows.up, from - 1) : 0;
    let down = from > 0 ? at(rows.down, from - 1) : 0;
    let range = from > 0 ? at(rows.range, from - 1) : 0;
    // A sum until it has `period` values, then their average.
    let mean = from > 0 ? at(rows.mean, from - 1) : 0;
    for (let i = from; i < count; i += 1) {
      const rise = i > 0 ? at(high, i) - at(high, i - 1) : 0;
      const fall = i > 0 ? at(low, i - 1) - at(low, i) : 0;
      // From bar `period` on, a sum first loses its average share. With period 14, a sum of 28
      // drops to 26 before the new move is added.
      if (i >= period) {
        up -= up / period;
        down -= down / period;
        range -= range / period;
      }
      // Only the larger of the two moves counts: a rise of 3 with a fall of 1 adds 3 to `up` and
      // nothing to `down`. Equal moves add to neither.
      up += rise > fall && rise > 0 ? rise : 0;
      down += fall > rise && fall > 0 ? fall : 0;
      range += trueRange(bars, i);
      rows.up[i] = up;
      rows.down[i] = down;
      rows.range[i] = range;
      if (i >= period - 1) {
        // Without any price movement the range is 0, and dividing would give NaN, which `mean`
        // would then carry into all later bars.
        const plus = range === 0 ? 0 : (100 * up) / range;
        const minus = range === 0 ? 0 : (100 * down) / range;
        const trend = plus + minus === 0 ? 0 : (100 * Math.abs(plus - minus)) / (plus + minus);
        rows.plusDi[i] = plus;
        rows.minusDi[i] = minus;
        // With period 14, bars 13 to 26 are summed, bar 26 divides by 14, and from bar 27 on the
        // old mean weighs 13/14.
        if (i > 2 * period - 2) mean = (mean * (period - 1) + trend) / period;
        else mean += trend;
        if (i === 2 * period - 2) mean /= period;
        if (i >= 2 * period - 2) rows.adx[i] = mean;
      }
      // Stored before the ADX begins too, since resuming there needs the unfinished sum.
      rows.mean[i] = mean;
    }
  },
});

export const adx: LineIndicator<{ period: number; adxColor: string; plusDiColor: string; minusDiColor: string }> = {
  key: 'adx',
  name: ({ period }) => `ADX/DMI(${period})`,
  settings: {
    period: periodSetting(14, 2, 14),
    adxColor: colorSetting('#fbbf24', 'chartCard.indSetLabelAdxColor'),
    plusDiColor: colorSetting('#22c55e', 'chartCard.indSetLabelPlusDiColor'),
    minusDiColor: colorSetting('#ef4444', 'chartCard.indSetLabelMinusDiColor'),
  },
  band: oscBand(40, 25, 20),
  barsNeeded: ({ period }) => 2 * period,
  formula: ({ period }) => adxFormula(period),
  lines: [
    { column: 'adx', color: 'adxColor' },
    { column: 'plusDi', color: 'plusDiColor' },
    { column: 'minusDi', color: 'minusDiColor' },
  ],
  pane: 1,
  decimals: 1,
  hasLabel: true,
};
