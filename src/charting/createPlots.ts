import type { ChartSpace } from '#engines/ChartSpace';
import { createSpace, type DrawnView } from '#engines/createSpace';
import type { Candle } from '#records/market';
import type { ChartLook } from './ChartLook';
import type { Kit, KitScale } from './kit/createKit';
import type { AxisLabel, ScaleContent, ValueRange } from './kit/ScaleContent';
import type { Plot, PlotLook, PlotPlace, PlotSide } from './Plot';
import { type BarsInSight, type DrawnPlot, paintLevels, paintPlot } from './paintPlot';

/** Part of the pane's height for the columns of volume. */
const VOLUME_PART = 0.17;
/** Automatic scaling ignores values further from the bars than this part of their height: they would flatten the bars. */
const FURTHEST = 1 / 3;
const ANYWHERE: ValueRange = { min: Number.NEGATIVE_INFINITY, max: Number.POSITIVE_INFINITY };

/** The drawn bars and their horizontal positions. */
export type DrawnBars = Pick<DrawnView, 'width' | 'barWidth' | 'firstX' | 'interval'> & {
  readonly bars: readonly Candle[];
};

type OwnPlot = { -readonly [field in keyof DrawnPlot]: DrawnPlot[field] };

interface PlotsOptions {
  /** Number of bars, and number of the first one that `lightweight-charts` holds. */
  readonly count: () => number;
  readonly firstHeld: () => number;
  /** Null while nothing is drawn. */
  readonly drawn: () => DrawnBars | null;
  readonly heightOf: (pane: number) => number;
  readonly look: () => ChartLook;
  /** Space of the price pane. */
  readonly priceSpace: () => ChartSpace | null;
  readonly onChange: () => void;
}

function around({ min, max }: ValueRange): ValueRange {
  const room = (max - min) * FURTHEST;
  return { min: min - room, max: max + room };
}

/** Lowest and highest value within `reach`, or null if there is none. */
function rangeOf(plots: Iterable<OwnPlot>, from: number, to: number, reach = ANYWHERE): ValueRange | null {
  let min = Number.POSITIVE_INFINITY;
  let max = Number.NEGATIVE_INFINITY;
  const take = (value: number) => {
    if (value < reach.min || value > reach.max) return;
    if (value < min) min = value;
    if (value > max) max = value;
  };
  for (const { kind, values, look } of plots) {
    if (look.isVisible === false) continue;
    for (let bar = from; bar <= to; bar++) take(values[bar] ?? Number.NaN);
    if (kind === 'columns') take(0);
    if (look.levels?.shade) for (const value of look.levels.values) take(value);
  }
  return min <= max ? { min, max } : null;
}

/** Visible bars, with one more on each side for lines that go on beyond the edge. */
const inSightOf = ({ bars, firstX, barWidth, width }: DrawnBars): BarsInSight => ({
  from: Math.max(0, Math.floor(-firstX / barWidth) - 1),
  to: Math.min(bars.length - 1, Math.ceil((width - firstX) / barWidth) + 1),
  firstX,
  barWidth,
});

/** Plots of one price scale, and the volume along the bottom of its pane. */
function createGroup(
  pane: number,
  { count, firstHeld, drawn, heightOf, look: chartLook }: PlotsOptions,
  space: () => ChartSpace | null,
) {
  const plots = new Set<OwnPlot>();
  const volume = new Set<OwnPlot>();
  let labels: readonly AxisLabel[] | null = null;
  /** Last result of `fit`, which `lightweight-charts` calls several times in a frame. */
  let known: { readonly asked: readonly unknown[]; readonly range: ValueRange | null } | null = null;

  function spaceOfVolume(): ChartSpace | null {
    const bars = drawn();
    if (!bars) return null;
    const { from, to } = inSightOf(bars);
    const upper = (rangeOf(volume, from, to)?.max ?? 0) / VOLUME_PART;
    return upper > 0 ? createSpace({ ...bars, height: heightOf(pane), prices: [upper, upper / 2, 0] }) : null;
  }

  function paint(g: CanvasRenderingContext2D, isBelow: boolean, some: Set<OwnPlot>, space: ChartSpace | null) {
    const bars = drawn();
    if (!space || !bars) return;
    const inSight = inSightOf(bars);
    for (const plot of some) {
      if (plot.look.isVisible === false) continue;
      if (isBelow) paintLevels(g, plot.look, space);
      if (isBelow === (plot.kind === 'columns')) paintPlot(g, plot, space, inSight);
    }
  }

  function paintBelow(g: CanvasRenderingContext2D): void {
    if (volume.size > 0) paint(g, true, volume, spaceOfVolume());
    if (plots.size > 0) paint(g, true, plots, space());
  }

  function labelOf(plot: OwnPlot): AxisLabel {
    const newest = () => {
      const shown = drawn();
      if (!shown) return Number.NaN;
      const { bars, firstX, barWidth, width } = shown;
      return plot.values[Math.min(bars.length - 1, Math.round((width - firstX) / barWidth))] ?? Number.NaN;
    };
    return {
      value: newest,
      text: () => newest().toFixed(plot.look.decimals ?? chartLook().decimals),
      color: () => plot.look.color,
    };
  }

  const content: ScaleContent = {
    fit({ from, to }, barPrices) {
      const first = Math.max(0, Math.floor(from) + firstHeld());
      const last = Math.min(count() - 1, Math.ceil(to) + firstHeld());
      const asked = [first, last, barPrices?.min, barPrices?.max];
      if (!known?.asked.every((figure, index) => figure === asked[index])) {
        known = { asked, range: rangeOf(plots, first, last, barPrices ? around(barPrices) : ANYWHERE) };
      }
      return known.range;
    },
    paintBelowBars(g) {
      if (pane === 0) paintBelow(g);
    },
    paintOverBars(g) {
      // Content below the bars is below the grid too. Lower panes have no bars, so their plots can cover the grid.
      if (pane > 0) paintBelow(g);
      if (plots.size > 0) paint(g, false, plots, space());
    },
    labels() {
      labels ??= [...plots].filter(({ look }) => look.isVisible !== false && look.hasLabel).map(labelOf);
      return labels;
    },
    texts: () =>
      [...plots].flatMap(({ look: { isVisible, levels, color } }) =>
        isVisible === false ? [] : (levels?.values ?? []).map((price) => ({ price, color })),
      ),
  };

  return {
    plots,
    volume,
    content,
    changed(hasOtherLook: boolean) {
      known = null;
      if (hasOtherLook) labels = null;
    },
  };
}

type Group = ReturnType<typeof createGroup>;

interface OwnScale {
  readonly pane: number;
  readonly side: PlotSide;
  readonly group: Group;
  drawn: KitScale | null;
  decimals: number;
}

/** Plots of all layers: lines and columns beside the bars. */
export function createPlots(options: PlotsOptions) {
  const prices = createGroup(0, options, options.priceSpace);
  const scales: OwnScale[] = [];

  function scaleAt(pane: number, side: PlotSide): OwnScale {
    const known = scales.find((scale) => scale.pane === pane && scale.side === side);
    if (known) return known;
    const scale: OwnScale = {
      pane,
      side,
      drawn: null,
      decimals: 2,
      group: createGroup(pane, options, () => {
        const bars = options.drawn();
        const height = options.heightOf(pane);
        const values = scale.drawn?.values(height);
        return bars && values ? createSpace({ ...bars, height, prices: values }) : null;
      }),
    };
    scales.push(scale);
    return scale;
  }

  return {
    /** Plots on the scale of the bars. */
    prices: prices.content,

    add({ kind, pane, scale: side = 'right' }: PlotPlace, firstLook: PlotLook): Plot {
      const place = side === 'volume' ? 'right' : side;
      const group = pane === 0 && place === 'right' ? prices : scaleAt(pane, place).group;
      const plots = side === 'volume' ? group.volume : group.plots;
      const plot: OwnPlot = { kind, values: [], look: firstLook };
      plots.add(plot);
      const change = (hasOtherLook: boolean) => {
        group.changed(hasOtherLook);
        options.onChange();
      };
      change(true);
      return {
        follow(values, colorAt) {
          plot.values = values;
          plot.colorAt = colorAt;
          change(false);
        },
        style(look) {
          plot.look = look;
          change(true);
        },
        remove() {
          if (plots.delete(plot)) change(true);
        },
      };
    },

    /** Adds the scales that have plots to the chart, and removes the others. */
    arrange(kit: Kit): void {
      for (const scale of scales) {
        const looks = [...scale.group.plots].map(({ look }) => look);
        const decimals = looks.find((look) => look.decimals !== undefined)?.decimals ?? options.look().decimals;
        const isNeeded = scale.group.plots.size + scale.group.volume.size > 0;
        if (!isNeeded) {
          scale.drawn?.remove();
          scale.drawn = null;
        } else if (!scale.drawn) {
          scale.drawn = kit.addScale(scale.pane, scale.side, decimals, scale.group.content);
        } else if (scale.decimals !== decimals) scale.drawn.setDecimals(decimals);
        scale.decimals = decimals;
      }
    },
  };
}
