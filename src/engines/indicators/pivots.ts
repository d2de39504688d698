/*
 * Gives each period flat pivot levels worked out from the period before. `fill` walks the bars one
 * period at a time, with `periodAnchor` deciding where a period ends, and keeps the running high
 * and low in two extra columns. The first bar of a new period reads these from the bar before it
 * and passes them to the chosen rule, while a run that starts inside a period copies the levels
 * already there. Rows before `from` must therefore be filled first.
 */
import { DAY } from '#base/durations';
import { at } from './Column';
import type { Formula } from './Formula';
import { colorSetting, type LineIndicator } from './Indicator';
import { type AnchorPeriod, periodAnchor } from './periodAnchor';

export const PIVOT_VARIANTS = ['classic', 'fibonacci', 'camarilla', 'woodie'] as const;
export type PivotVariant = (typeof PIVOT_VARIANTS)[number];

export const PIVOT_LEVELS = ['pp', 'r1', 'r2', 'r3', 'r4', 's1', 's2', 's3', 's4'] as const;

/**
 * Levels are optional because the rules differ in reach: only camarilla has a fourth pair, and
 * woodie stops at the second.
 */
export type PivotLevels = { readonly [level in (typeof PIVOT_LEVELS)[number]]?: number };

type Rule = (high: number, low: number, close: number) => PivotLevels;

const RULES: { readonly [variant in PivotVariant]: Rule } = {
  // High 110, low 90 and close 100 give a pivot of 100, resistances of 110, 120 and 130, and
  // supports of 90, 80 and 70.
  classic(high, low, close) {
    const pp = (high + low + close) / 3;
    return {
      pp,
      r1: 2 * pp - low,
      r2: pp + (high - low),
      r3: high + 2 * (pp - low),
      s1: 2 * pp - high,
      s2: pp - (high - low),
      s3: low - 2 * (high - pp),
    };
  },
  fibonacci(high, low, close) {
    const pp = (high + low + close) / 3;
    const range = high - low;
    return {
      pp,
      r1: pp + 0.382 * range,
      r2: pp + 0.618 * range,
      r3: pp + range,
      s1: pp - 0.382 * range,
      s2: pp - 0.618 * range,
      s3: pp - range,
    };
  },
  camarilla(high, low, close) {
    // The levels are spaced around the close, not around `pp`. High 110, low 90 and close 100 make
    // this 22, so `r4` is 111 and `s4` is 89.
    const range = 1.1 * (high - low);
    return {
      pp: (high + low + close) / 3,
      r1: close + range / 12,
      r2: close + range / 6,
      r3: close + range / 4,
      r4: close + range / 2,
      s1: close - range / 12,
      s2: close - range / 6,
      s3: close - range / 4,
      s4: close - range / 2,
    };
  },
  woodie(high, low, close) {
    const pp = (high + low + 2 * close) / 4;
    return { pp, r1: 2 * pp - low, r2: pp + (high - low), s1: 2 * pp - high, s2: pp - (high - low) };
  },
};

/** Pivot levels that follow from a period's high, low and close. */
export const pivotLevels = (high: number, low: number, close: number, variant: PivotVariant): PivotLevels =>
  RULES[variant](high, low, close);

type Name = (typeof PIVOT_LEVELS)[number] | 'high' | 'low';

/** Each period has the levels calculated from the previous one. */
export const pivotFormula = (variant: PivotVariant, period: AnchorPeriod): Formula<Name> => ({
  columns: [...PIVOT_LEVELS, 'high', 'low'],
  fill({ time, high, low, close, count }, rows, from) {
    let first = from;
    while (first < count) {
      const start = periodAnchor(at(time, first), period);
      const isNew = first === 0 || periodAnchor(at(time, first - 1), period) !== start;
      // Inside a period that an earlier run began, the stored extremes are taken up again;
      // otherwise the period's earlier bars would be forgotten.
      let top = isNew ? Number.NEGATIVE_INFINITY : at(rows.high, first - 1);
      let bottom = isNew ? Number.POSITIVE_INFINITY : at(rows.low, first - 1);
      let end = first;
      while (end < count && periodAnchor(at(time, end), period) === start) {
        top = Math.max(top, at(high, end));
        bottom = Math.min(bottom, at(low, end));
        rows.high[end] = top;
        rows.low[end] = bottom;
        end += 1;
      }
      if (first > 0) {
        const before = first - 1;
        // The bar before a new period is the last of the old one, so its running high and low
        // cover all loaded bars of that period, and its close is the period's close.
        const levels = isNew && pivotLevels(at(rows.high, before), at(rows.low, before), at(close, before), variant);
        for (const level of PIVOT_LEVELS) {
          // A level that the variant lacks becomes NaN.
          rows[level].fill(levels ? (levels[level] ?? Number.NaN) : at(rows[level], before), first, end);
        }
      }
      first = end;
    }
  },
});

/** Period of the pivots for bars of this length. It is always longer than a bar. */
function pivotAnchorPeriod(interval: number): AnchorPeriod {
  // The shortest month has 28 days, so monthly bars get yearly pivots.
  if (interval >= 28 * DAY) return 'year';
  if (interval >= 7 * DAY) return 'month';
  return interval >= DAY ? 'week' : 'day';
}

export const pivots: LineIndicator<{ variant: PivotVariant; ppColor: string; rColor: string; sColor: string }> = {
  key: 'pivot',
  name: ({ variant }) => `Pivot Points (${variant})`,
  settings: {
    variant: {
      is: 'classic',
      label: 'chartCard.indSetLabelVariant',
      choices: { classic: 'Classic', fibonacci: 'Fibonacci', camarilla: 'Camarilla', woodie: 'Woodie' },
    },
    ppColor: colorSetting('#fbbf24', 'chartCard.indSetLabelPpColor'),
    rColor: colorSetting('#ef4444', 'chartCard.indSetLabelResistanceColor'),
    sColor: colorSetting('#22c55e', 'chartCard.indSetLabelSupportColor'),
  },
  barsNeeded: () => 10,
  formula: ({ variant }, interval) => pivotFormula(variant, pivotAnchorPeriod(interval)),
  lines: PIVOT_LEVELS.map((column) => ({ column, color: `${column.replace(/\d/, '')}Color`, kind: 'steps', width: 1 })),
  pane: 0,
  hasLabel: true,
};
