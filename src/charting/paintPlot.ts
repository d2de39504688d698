import type { ChartSpace } from '#engines/ChartSpace';
import { lastBarAt } from '#engines/lastBarAt';
import type { Candle } from '#records/market';
import type { PlotLook, PlotPlace, Point } from './Plot';

export interface DrawnPlot {
  readonly kind: PlotPlace['kind'];
  readonly points: readonly Point[];
  /** In place of points: a value for each bar. */
  readonly values: Float64Array | null;
  readonly look: PlotLook;
}

const DASHES = { solid: [], dashed: [6, 6], dotted: [1, 3] } as const;

type DrawValue = (x: number, value: number, color?: string) => void;

/**
 * Calls for every value in sight and one on each side. Points and bars are walked side by side, because looking each
 * time up would take longer than drawing.
 */
function eachInSight({ points, values }: DrawnPlot, space: ChartSpace, bars: readonly Candle[], draw: DrawValue): void {
  const [first] = bars;
  if (!first) return;
  const firstX = space.x(first.time);
  if (values) {
    const end = Math.min(bars.length, Math.ceil(space.bar(space.width)) + 2);
    for (let bar = Math.max(0, Math.floor(space.bar(0)) - 1); bar < end; bar++) {
      draw(firstX + bar * space.barWidth, values[bar] ?? Number.NaN);
    }
    return;
  }
  const from = Math.max(0, lastBarAt(points, space.time(-space.barWidth)));
  const until = space.time(space.width + space.barWidth);
  let bar = Math.max(0, lastBarAt(bars, points[from]?.time ?? 0));
  for (let number = from; number < points.length; number++) {
    const point = points[number];
    if (!point) return;
    let next = bars[bar + 1];
    while (next && next.time <= point.time) {
      bar++;
      next = bars[bar + 1];
    }
    const x = bars[bar]?.time === point.time ? firstX + bar * space.barWidth : space.x(point.time);
    draw(x, point.value, point.color);
    if (point.time > until) return;
  }
}

function paintColumns(g: CanvasRenderingContext2D, plot: DrawnPlot, space: ChartSpace, bars: readonly Candle[]) {
  const { look } = plot;
  const ratio = g.getTransform().a;
  const snap = (at: number) => Math.round(at * ratio) / ratio;
  const half = (space.barWidth * 0.8) / 2;
  const base = snap(space.y(0));
  eachInSight(plot, space, bars, (x, value, color) => {
    if (!Number.isFinite(value)) return;
    g.fillStyle = color ?? (value < 0 ? look.colorBelow : undefined) ?? look.color;
    const left = snap(x - half);
    const y = snap(space.y(value));
    g.fillRect(
      left,
      Math.min(y, base),
      Math.max(snap(x + half) - left, 1 / ratio),
      Math.max(Math.abs(base - y), 1 / ratio),
    );
  });
}

function paintLine(g: CanvasRenderingContext2D, plot: DrawnPlot, space: ChartSpace, bars: readonly Candle[]) {
  const { kind, look } = plot;
  g.lineWidth = look.width ?? 1;
  g.lineJoin = 'round';
  g.setLineDash([...DASHES[look.dash ?? 'solid']]);
  let color = look.color;
  let isOpen = false;
  let lastX = 0;
  let lastY = 0;
  const begin = () => {
    g.beginPath();
    g.moveTo(lastX, lastY);
  };
  const end = () => {
    g.strokeStyle = color;
    g.stroke();
  };
  eachInSight(plot, space, bars, (x, value, ownColor = look.color) => {
    const y = space.y(value);
    const isGap = !Number.isFinite(value);
    if (isOpen && isGap) end();
    if (!isGap && isOpen) {
      if (ownColor !== color) {
        end();
        begin();
        color = ownColor;
      }
      if (kind === 'steps') g.lineTo(x, lastY);
      g.lineTo(x, y);
    }
    lastX = x;
    lastY = y;
    if (!isGap && !isOpen) {
      color = ownColor;
      begin();
    }
    isOpen = !isGap;
  });
  if (isOpen) end();
}

/** Belongs below everything else in its pane. */
export function paintLevels(g: CanvasRenderingContext2D, { look: { levels } }: DrawnPlot, space: ChartSpace): void {
  if (!levels || levels.values.length === 0) return;
  const heights = levels.values.map((value) => space.y(value));
  if (levels.shade) {
    const top = Math.min(...heights);
    g.fillStyle = levels.shade;
    g.fillRect(0, top, space.width, Math.max(...heights) - top);
  }
  g.strokeStyle = levels.color;
  g.lineWidth = 1;
  g.setLineDash([...DASHES.dashed]);
  for (const y of heights) {
    g.beginPath();
    g.moveTo(0, Math.round(y) + 0.5);
    g.lineTo(space.width, Math.round(y) + 0.5);
    g.stroke();
  }
  g.setLineDash([]);
}

export function paintPlot(
  g: CanvasRenderingContext2D,
  plot: DrawnPlot,
  space: ChartSpace,
  bars: readonly Candle[],
): void {
  if (plot.kind === 'columns') paintColumns(g, plot, space, bars);
  else paintLine(g, plot, space, bars);
  g.setLineDash([]);
}
