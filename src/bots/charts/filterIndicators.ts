/*
 * Translates a bot's filter settings into the indicator entries that the chart's indicator layer
 * takes. `filterIndicators` puts averages first, then the bands, then the oscillators, and
 * `entryOf` builds each entry by laying the bot's own values over the indicator's defaults.
 * Oscillators also pass through `oscillatorEntry`, which picks their pane and the limit lines that
 * match the filter's thresholds.
 */
import type { ShownIndicator } from '#chart/indicators/createIndicatorLayer';
import type { FilterOverlays, Oscillator } from '#engines/bots/filterOverlays';
import { adx } from '#engines/indicators/adx';
import { bollinger } from '#engines/indicators/bollinger';
import { cci } from '#engines/indicators/cci';
import { ema } from '#engines/indicators/ema';
import type { Indicator, LineIndicator, OscBand, Settings } from '#engines/indicators/Indicator';
import { defaultEntries } from '#engines/indicators/indicatorConfig';
import { macd } from '#engines/indicators/macd';
import { mfiFormula } from '#engines/indicators/mfi';
import { rsi } from '#engines/indicators/rsi';
import { stochastic } from '#engines/indicators/stochastic';

/**
 * Takes whatever it does not override from `cci`, including the other settings, and swaps in its
 * own name, formula, colour and line.
 */
const mfi: LineIndicator<{ period: number; color: string }> = {
  ...cci,
  key: 'mfi',
  name: ({ period }) => `MFI(${period})`,
  settings: { ...cci.settings, color: { is: '#22c55e' } },
  formula: ({ period }) => mfiFormula(period),
  lines: [{ column: 'mfi', color: 'color' }],
};

/** Oscillators and their panes, from the top. Each kind has its own pane; on the trading chart some share one. */
const PANES: { readonly [kind in Oscillator['kind']]: LineIndicator } = {
  rsi: { ...rsi, pane: 1 },
  macd: { ...macd, pane: 2 },
  stoch: { ...stochastic, pane: 3 },
  cci: { ...cci, pane: 4 },
  mfi: { ...mfi, pane: 5 },
  adx: { ...adx, pane: 6 },
};

/**
 * Rounds down, but not below `least`: 14.9 gives 14, and 0.5 gives 1. NaN stays NaN.
 */
const whole = (period: number, least = 1) => Math.max(least, Math.floor(period));

/**
 * Values in `own` win over the defaults. An indicator without default entries gets `own` alone.
 */
function entryOf(indicator: Indicator, id: string, own: Settings, band?: OscBand): ShownIndicator {
  const settings = { ...defaultEntries(indicator)[0]?.settings, ...own };
  return { indicator, entry: { id, settings, band } };
}

/**
 * A null bound means that the filter has no threshold on that side. The middle one is null for all
 * oscillators here.
 */
const limits = (upper: number | null, lower: number | null): OscBand => ({
  on: true,
  atas: upper,
  tengah: null,
  bawah: lower,
});

function oscillatorEntry(shown: Oscillator): ShownIndicator {
  const { kind } = shown;
  const draw = (settings: Settings, band: OscBand) => entryOf(PANES[kind], kind, settings, band);
  switch (kind) {
    case 'rsi':
      return draw({ period: whole(shown.period, 2), color: '#3b82f6' }, limits(shown.overbought, shown.oversold));
    case 'macd':
      return draw(
        { fast: whole(shown.fast), slow: whole(shown.slow), signal: whole(shown.signal) },
        limits(null, null),
      );
    case 'stoch':
      return draw({ kPeriod: whole(shown.kPeriod), dPeriod: whole(shown.dPeriod) }, limits(null, shown.level));
    case 'adx':
      // A minimum of 0 filters nothing, so it gets no line.
      return draw({ period: whole(shown.period, 2) }, limits(shown.minAdx > 0 ? shown.minAdx : null, null));
    // Covers `cci` and `mfi`, which have the same settings.
    default:
      return draw({ period: whole(shown.period, 2) }, limits(null, shown.level));
  }
}

/** Converts a bot's filters to indicators for the chart's indicator layer. */
export function filterIndicators({ emaLines, bb, oscillators }: FilterOverlays): readonly ShownIndicator[] {
  // The index serves as the id of an average, because two averages may have the same period and
  // colour. A deviation that is not above 0 becomes 2.
  return [
    ...emaLines.map(({ period, color }, index) => entryOf(ema, String(index), { period: whole(period), color })),
    ...(bb ? [entryOf(bollinger, 'bb', { period: whole(bb.period, 2), stddev: bb.stddev > 0 ? bb.stddev : 2 })] : []),
    ...oscillators.map(oscillatorEntry),
  ];
}
