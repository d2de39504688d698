import type { ChartSpace } from '#engines/ChartSpace';
import { createSpace, type DrawnView } from '#engines/createSpace';
import { lastBarAt } from '#engines/lastBarAt';
import type { Candle } from '#records/market';
import type { UnixSeconds } from '#records/units';
import type { ChartLook } from './ChartLook';
import type { Kit, KitScale } from './kit/createKit';
import type { AxisLabel, ScaleContent, ValueRange } from './kit/ScaleContent';
import type { Plot, PlotLook, PlotPlace, Point } from './Plot';
import { type DrawnPlot, paintLevels, paintPlot } from './paintPlot';

/** Columns of volume take so much of the pane. */
const VOLUME_PART = 0.17;

/** Where the bars stand, before anything is said of prices. */
export type DrawnBars = Pick<DrawnView, 'width' | 'barWidth' | 'firstX' | 'interval'> & {
  readonly bars: readonly Candle[];
};

interface OwnPlot extends DrawnPlot {
  points: readonly Point[];
  values: Float64Array | null;
  look: PlotLook;
}

interface PlotsOptions {
  readonly bars: () => readonly Candle[];
  /** Null until something is drawn. */
  readonly drawn: () => DrawnBars | null;
  readonly heightOf: (pane: number) => number;
  /** The time of a bar by the kit's count. */
  readonly timeOf: (kitBar: number) => UnixSeconds;
  readonly look: () => ChartLook;
  /** The space of the bars themselves. */
  readonly priceSpace: () => ChartSpace | null;
  readonly onChange: () => void;
}

type Times = readonly [from: UnixSeconds, to: UnixSeconds];

/** Values are found by the times of their points, or of the bars that they belong to. */
const timesOf = ({ points, values }: OwnPlot, bars: readonly Candle[]) => (values ? bars : points);
const valueAt = ({ points, values }: OwnPlot, number: number) =>
  (values ? values[number] : points[number]?.value) ?? Number.NaN;

function rangeOf(plots: Iterable<OwnPlot>, bars: readonly Candle[], [from, to]: Times): ValueRange | null {
  let min = Number.POSITIVE_INFINITY;
  let max = Number.NEGATIVE_INFINITY;
  const take = (value: number) => {
    if (value < min) min = value;
    if (value > max) max = value;
  };
  for (const plot of plots) {
    const { kind, look } = plot;
    const first = lastBarAt(timesOf(plot, bars), from - 1) + 1;
    const last = lastBarAt(timesOf(plot, bars), to);
    if (look.isVisible === false || first > last) continue;
    for (let number = first; number <= last; number++) take(valueAt(plot, number));
    if (kind === 'columns') take(0);
    if (look.levels?.shade) for (const value of look.levels.values) take(value);
  }
  return min <= max ? { min, max } : null;
}

/** The times at both edges of the chart. */
function timesInSight({ bars, firstX, barWidth, width }: DrawnBars): Times {
  const last = bars.length - 1;
  const timeAt = (bar: number) => bars[Math.min(Math.max(bar, 0), last)]?.time ?? 0;
  return [timeAt(Math.floor(-firstX / barWidth)), timeAt(Math.ceil((width - firstX) / barWidth))];
}

/** The plots of one price scale, and the volume along the bottom of its pane. */
function createGroup(
  pane: number,
  { bars: allBars, drawn, heightOf, timeOf, look: chartLook }: PlotsOptions,
  space: () => ChartSpace | null,
) {
  const plots = new Set<OwnPlot>();
  const volume = new Set<OwnPlot>();
  let labels: readonly AxisLabel[] | null = null;
  /** The kit asks several times in a frame. */
  let known: { readonly key: string; readonly range: ValueRange | null } | null = null;

  function spaceOfVolume(): ChartSpace | null {
    const bars = drawn();
    if (!bars) return null;
    const upper = (rangeOf(volume, bars.bars, timesInSight(bars))?.max ?? 0) / VOLUME_PART;
    return upper > 0 ? createSpace({ ...bars, height: heightOf(pane), prices: [upper, upper / 2, 0] }) : null;
  }

  function paint(g: CanvasRenderingContext2D, isBelow: boolean, some: Set<OwnPlot>, space: ChartSpace | null) {
    const bars = drawn()?.bars;
    if (!space || !bars) return;
    for (const plot of some) {
      if (plot.look.isVisible === false) continue;
      if (isBelow) paintLevels(g, plot, space);
      if (isBelow === (plot.kind === 'columns')) paintPlot(g, plot, space, bars);
    }
  }

  function paintBelow(g: CanvasRenderingContext2D): void {
    if (volume.size > 0) paint(g, true, volume, spaceOfVolume());
    if (plots.size > 0) paint(g, true, plots, space());
  }

  function labelsOf(plot: OwnPlot): readonly AxisLabel[] {
    const { look } = plot;
    const text = (value: number) => value.toFixed(look.decimals ?? chartLook().decimals);
    const newest = () => {
      const bars = drawn();
      return bars ? valueAt(plot, lastBarAt(timesOf(plot, bars.bars), timesInSight(bars)[1])) : Number.NaN;
    };
    const levels = look.levels?.values ?? [];
    return [
      ...levels.map((value) => ({
        value: () => value,
        text: () => text(value),
        color: () => chartLook().palette.bg,
        textColor: () => plot.look.color,
      })),
      ...(look.hasLabel ? [{ value: newest, text: () => text(newest()), color: () => plot.look.color }] : []),
    ];
  }

  const content: ScaleContent = {
    fit({ from, to }) {
      const times = [timeOf(Math.floor(from)), timeOf(Math.ceil(to))] as const;
      const key = times.join();
      if (known?.key !== key) known = { key, range: rangeOf(plots, allBars(), times) };
      return known.range;
    },
    paintBelowBars(g) {
      if (pane === 0) paintBelow(g);
    },
    paintOverBars(g) {
      // What is below the bars is below the grid too, which lower panes needn't bear.
      if (pane > 0) paintBelow(g);
      if (plots.size > 0) paint(g, false, plots, space());
    },
    labels() {
      labels ??= [...plots].filter(({ look }) => look.isVisible !== false).flatMap(labelsOf);
      return labels;
    },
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
  readonly side: 'right' | 'left';
  readonly group: Group;
  drawn: KitScale | null;
  decimals: number;
}

/** Lines and columns that layers draw beside the bars. */
export function createPlots(options: PlotsOptions) {
  const prices = createGroup(0, options, options.priceSpace);
  const scales: OwnScale[] = [];

  function scaleAt(pane: number, side: 'right' | 'left'): OwnScale {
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
    /** What is drawn by the scale of the bars. */
    prices: prices.content,

    add({ kind, pane, scale: side = 'right' }: PlotPlace, firstLook: PlotLook): Plot {
      const group = pane === 0 && side !== 'left' ? prices : scaleAt(pane, side === 'left' ? side : 'right').group;
      const plots = side === 'volume' ? group.volume : group.plots;
      let own: Point[] | null = null;
      const plot: OwnPlot = { kind, points: [], values: null, look: firstLook };
      plots.add(plot);
      const change = (hasOtherLook: boolean) => {
        group.changed(hasOtherLook);
        options.onChange();
      };
      change(true);
      return {
        show(points) {
          own = null;
          plot.points = points;
          plot.values = null;
          change(false);
        },
        follow(values) {
          plot.values = values;
          change(false);
        },
        put(point) {
          own ??= plot.points.slice();
          if (own.at(-1)?.time === point.time) own.pop();
          own.push(point);
          plot.points = own;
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

    /** Gives each scale that has plots its place in the kit, and takes the others away. */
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
