/*
 * Keeps one drawing for each shown indicator entry and feeds all of them from one shared set of
 * bar columns. `show` settles which drawings exist and gives them their settings, while the bar
 * listener refreshes the columns and then tells each drawing where the change starts. A line
 * indicator turns the columns into rows of values that its plots follow. A profile indicator only
 * drops its result and works it out again while painting. The columns have to be read before any
 * drawing updates, because both kinds take their input from them.
 */
import type { ChartHost } from '#charting/ChartHost';
import type { ChartPalette } from '#charting/ChartPalette';
import type { Plot, PlotLook, PlotSide } from '#charting/Plot';
import { noBars, readBars } from '#engines/indicators/BarColumns';
import { type Formula, type Rows, workOut } from '#engines/indicators/Formula';
import type { Indicator, IndicatorLine, LineIndicator, ProfileIndicator } from '#engines/indicators/Indicator';
import type { IndicatorEntry } from '#engines/indicators/indicatorConfig';
import { bandLevels, hasBandFill } from '#engines/indicators/oscBands';
import type { VolumeProfile } from '#engines/indicators/volumeProfile';
import type { Candle } from '#records/market';
import { colorWithAlpha } from './colorWithAlpha';
import { drawVolumeProfile } from './drawVolumeProfile';

/** An indicator that is on, with one of its entries. */
export interface ShownIndicator {
  readonly indicator: Indicator;
  readonly entry: IndicatorEntry;
}

/** One indicator on the chart. */
interface Drawn {
  /** `isAlone`: no other indicator is in its pane. */
  show(entry: IndicatorEntry, palette: ChartPalette, isAlone: boolean): void;
  /** Called when the bars from this number on have changed. */
  update(from: number): void;
  remove(): void;
}

function lookOf(
  { hasLabel, decimals, band: defaultBand }: LineIndicator,
  { color: colorField = '', kind, width = 2, dash = 'solid' }: IndicatorLine,
  { settings, width: ownWidth, lineStyle, band = defaultBand }: IndicatorEntry,
  { bull, bear }: ChartPalette,
  isFirst: boolean,
): PlotLook {
  // The suffix is a hex alpha of about 53%, so `bull` and `bear` must be six-digit hex colors.
  // Width, dash and band of the entry have no effect on columns.
  if (kind === 'columns') return { color: `${bull}88`, colorBelow: `${bear}88`, decimals };
  const color = String(settings[colorField]);
  // Only one line of an indicator carries the band, otherwise its levels and shade would be
  // painted once per line.
  const levels = isFirst && band ? bandLevels(band) : [];
  return {
    color,
    width: ownWidth ?? width,
    dash: lineStyle ?? dash,
    decimals,
    hasLabel,
    levels:
      band && levels.length > 0
        ? {
            values: levels,
            color: colorWithAlpha(color, 0.5),
            shade: hasBandFill(band) ? colorWithAlpha(color, 0.08) : undefined,
          }
        : undefined,
  };
}

/** Draws the indicators of a chart. After a change only the values from the first changed bar on are calculated. */
export function createIndicatorLayer(host: Pick<ChartHost, 'bars' | 'plot' | 'overlay'>) {
  // The array that the columns were last read from. It is compared by identity to tell a mere
  // cursor move from a change of candles.
  let whole: readonly Candle[] = [];
  let bars = noBars;
  // Keyed by indicator and entry id, so two entries of the same indicator have separate drawings.
  const all = new Map<string, Drawn>();

  function readFrom(from: number): void {
    whole = host.bars.whole;
    bars = readBars(whole, from, bars);
  }
  readFrom(0);

  function drawLines(indicator: LineIndicator): Drawn {
    let entry: IndicatorEntry | null = null;
    let looks: readonly PlotLook[] = [];
    let formula: Formula | null = null;
    // Settings and interval that `formula` and `rows` belong to, as JSON text.
    let formulaKey = '';
    let rows: Rows = {};
    let plots: readonly Plot[] = [];
    let scale: PlotSide = 'right';

    function removePlots(): void {
      for (const plot of plots) plot.remove();
      plots = [];
    }
    const drawn: Drawn = {
      show(next, palette, isAlone) {
        entry = next;
        const nextScale = indicator.hasOwnScale && !isAlone ? 'own' : 'right';
        // A plot gets its scale when it is created, so a change of scale removes the plots and the
        // update below creates them again.
        if (nextScale !== scale) removePlots();
        scale = nextScale;
        const firstLine = indicator.lines.findIndex(({ kind }) => kind !== 'columns');
        looks = indicator.lines.map((line, index) => lookOf(indicator, line, next, palette, index === firstLine));
        for (const [index, plot] of plots.entries()) {
          const look = looks[index];
          if (look) plot.style(look);
        }
        // Starting at the bar count means that no bar has changed: with 200 bars, `from` is 200.
        // If the settings did change, `update` notices by the key and starts at 0 instead.
        drawn.update(bars.count);
      },
      update(from) {
        if (!entry) return;
        const { settings } = entry;
        // Line colors are settings too, so a new color also changes the key and leads to a full
        // calculation.
        const key = JSON.stringify([settings, host.bars.interval]);
        const isNew = key !== formulaKey;
        if (isNew) formula = indicator.formula(settings, host.bars.interval);
        formulaKey = key;
        // Runs before the check for enough bars, so the rows keep up while nothing is drawn.
        // Otherwise a later update from the newest bar would build on rows with a hole. Rows of an
        // earlier formula must not be continued, hence the start at 0.
        if (formula) rows = workOut(formula, bars, isNew ? 0 : from, rows);

        if (bars.count < indicator.barsNeeded(settings)) {
          removePlots();
          return;
        }
        // Plots are created on the first update that has enough bars, and again after
        // `removePlots`. `show` has set `looks` and `scale` by then.
        if (plots.length === 0) {
          plots = indicator.lines.map(({ kind = 'line' }, index) =>
            host.plot({ kind, pane: indicator.pane, scale }, looks[index] ?? { color: '' }),
          );
        }
        for (const [index, { column }] of indicator.lines.entries()) {
          const values = rows[column];
          if (values) plots[index]?.follow(values);
        }
      },
      remove: removePlots,
    };
    return drawn;
  }

  function drawProfile(indicator: ProfileIndicator): Drawn {
    const overlay = host.overlay('vp');
    let entry: IndicatorEntry | null = null;
    let profile: VolumeProfile | null = null;
    const drawn: Drawn = {
      show(next) {
        entry = next;
        drawn.update(0);
      },
      // Ignores the first changed bar, because a profile is always worked out as a whole. The next
      // painting fills `profile`, and later paintings reuse it until another update.
      update() {
        profile = null;
        overlay.show((g, space) => {
          // The columns are read from `whole`, but the count comes from `list`, which a replay
          // cursor can make shorter.
          const count = host.bars.list.length;
          if (!entry || count === 0) return;
          // Calculated when painting, because many ticks may come between two paintings.
          profile ??= indicator.profile({ ...bars, count }, entry.settings);
          drawVolumeProfile(g, space, profile, indicator.look(entry.settings));
        });
      },
      remove: overlay.remove,
    };
    return drawn;
  }

  const stop = host.bars.onChange((change) => {
    // The bars after the cursor of a replay may have changed, which causes no event.
    const isSame = change.kind === 'cursor' && whole === host.bars.whole;
    // Only newer bars leave the earlier ones valid. With `from` at 500, the columns of bars 0 to
    // 499 are kept; other changes start at 0.
    const from = change.kind === 'newer' ? change.from : 0;
    if (!isSame) readFrom(from);
    // After a mere cursor move, lines have nothing to recalculate, but profiles still drop their
    // result, since the number of listed bars may differ.
    for (const drawn of all.values()) drawn.update(isSame ? bars.count : from);
  });

  return {
    show(shown: readonly ShownIndicator[], palette: ChartPalette): void {
      const byKey = new Map(shown.map((one) => [`${one.indicator.key}:${one.entry.id}`, one]));
      for (const [key, drawn] of all) {
        if (byKey.has(key)) continue;
        drawn.remove();
        all.delete(key);
      }
      const paneOf = (indicator: Indicator) => ('pane' in indicator ? indicator.pane : null);
      for (const [key, { indicator, entry }] of byKey) {
        const drawn = all.get(key) ?? ('profile' in indicator ? drawProfile(indicator) : drawLines(indicator));
        all.set(key, drawn);
        // Entries of the same indicator don't count as company: two averages of one indicator are
        // still alone in their pane. A profile has no pane and so never shares one with a line
        // indicator.
        const isAlone = shown.every(
          (one) => one.indicator === indicator || paneOf(one.indicator) !== paneOf(indicator),
        );
        drawn.show(entry, palette, isAlone);
      }
    },
    remove(): void {
      // Stops listening first, because an update after the removal would create the plots again.
      stop();
      for (const drawn of all.values()) drawn.remove();
    },
  };
}
