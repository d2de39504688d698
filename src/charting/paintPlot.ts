import type { ChartSpace } from '#engines/ChartSpace';
import type { PlotLook, PlotPlace } from './Plot';

export interface DrawnPlot {
  readonly kind: PlotPlace['kind'];
  readonly values: ArrayLike<number>;
  readonly colorAt?: (bar: number) => string;
  readonly look: PlotLook;
}

/** The bars to draw, by their numbers, and where they stand. */
export interface BarsInSight {
  readonly from: number;
  readonly to: number;
  readonly firstX: number;
  readonly barWidth: number;
}

const DASHES = { solid: [], dashed: [6, 6], dotted: [1, 3] } as const;

type Paint = (g: CanvasRenderingContext2D, plot: DrawnPlot, space: ChartSpace, inSight: BarsInSight) => void;

const paintColumns: Paint = (g, { values, colorAt, look }, space, { from, to, firstX, barWidth }) => {
  const ratio = g.getTransform().a;
  const snap = (at: number) => Math.round(at * ratio) / ratio;
  const half = (barWidth * 0.8) / 2;
  const base = snap(space.y(0));
  for (let bar = from; bar <= to; bar++) {
    const value = values[bar] ?? Number.NaN;
    if (!Number.isFinite(value)) continue;
    const x = firstX + bar * barWidth;
    const left = snap(x - half);
    const width = Math.max(snap(x + half) - left, 1 / ratio);
    const y = snap(space.y(value));
    g.fillStyle = colorAt?.(bar) ?? (value < 0 ? look.colorBelow : undefined) ?? look.color;
    g.fillRect(left, Math.min(y, base), width, Math.max(Math.abs(base - y), 1 / ratio));
  }
};

const paintLine: Paint = (g, { kind, values, look }, space, { from, to, firstX, barWidth }) => {
  g.strokeStyle = look.color;
  g.lineWidth = look.width ?? 1;
  g.lineJoin = 'round';
  g.setLineDash([...DASHES[look.dash ?? 'solid']]);
  g.beginPath();
  let before: number | null = null;
  for (let bar = from; bar <= to; bar++) {
    const value = values[bar] ?? Number.NaN;
    if (!Number.isFinite(value)) {
      before = null;
      continue;
    }
    const x = firstX + bar * barWidth;
    const y = space.y(value);
    if (before === null) g.moveTo(x, y);
    else if (kind === 'steps') g.lineTo(x, before);
    g.lineTo(x, y);
    before = y;
  }
  g.stroke();
  g.setLineDash([]);
};

/** Belongs below everything else in its pane. */
export function paintLevels(g: CanvasRenderingContext2D, { levels }: PlotLook, space: ChartSpace): void {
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
  g.beginPath();
  for (const y of heights) {
    g.moveTo(0, Math.round(y) + 0.5);
    g.lineTo(space.width, Math.round(y) + 0.5);
  }
  g.stroke();
  g.setLineDash([]);
}

export const paintPlot: Paint = (g, plot, space, inSight) =>
  (plot.kind === 'columns' ? paintColumns : paintLine)(g, plot, space, inSight);
