/*
 * Paints the plots of a pane on a canvas: columns from the zero line, lines, steps, and the levels
 * behind them. `paintPlot` chooses the painter by `kind`. Horizontal positions are computed from
 * `BarsInSight`, heights come from `space.y`, and a value that is not finite leaves a gap.
 */
import type { ChartSpace } from '#engines/ChartSpace';
import type { PlotLook, PlotPlace } from './Plot';

export interface DrawnPlot {
  readonly kind: PlotPlace['kind'];
  readonly values: ArrayLike<number>;
  readonly colorAt?: (bar: number) => string;
  readonly look: PlotLook;
}

/** Numbers of the visible bars, and their horizontal positions. */
export interface BarsInSight {
  readonly from: number;
  /**
   * Inclusive: the loops also paint this bar.
   */
  readonly to: number;
  /**
   * Position of bar 0, not of `from`. With -990 here and bars 10 wide, bar 100 is at 10.
   */
  readonly firstX: number;
  readonly barWidth: number;
}

const DASHES = { solid: [], dashed: [6, 6], dotted: [1, 3] } as const;

type Paint = (g: CanvasRenderingContext2D, plot: DrawnPlot, space: ChartSpace, inSight: BarsInSight) => void;

const paintColumns: Paint = (g, { values, colorAt, look }, space, { from, to, firstX, barWidth }) => {
  const ratio = g.getTransform().a;
  // Rounds to whole device pixels, so that edges stay sharp: at a ratio of 2, 10.3 becomes 10.5.
  const snap = (at: number) => Math.round(at * ratio) / ratio;
  const half = (barWidth * 0.8) / 2;
  const base = snap(space.y(0));
  for (let bar = from; bar <= to; bar++) {
    const value = values[bar] ?? Number.NaN;
    if (!Number.isFinite(value)) continue;
    const x = firstX + bar * barWidth;
    const left = snap(x - half);
    // At least one device pixel, or columns of dense bars would vanish.
    const width = Math.max(snap(x + half) - left, 1 / ratio);
    const y = snap(space.y(value));
    g.fillStyle = colorAt?.(bar) ?? (value < 0 ? look.colorBelow : undefined) ?? look.color;
    g.fillRect(left, Math.min(y, base), width, Math.max(Math.abs(base - y), 1 / ratio));
  }
};

/** With bars narrower than this, in pixels, nobody sees how a line turns its corners. */
const CLOSE = 2;

const paintLine: Paint = (g, { kind, values, look }, space, { from, to, firstX, barWidth }) => {
  const path = new Path2D();
  // Height of the previous point, or null at the start and after a gap, where the path has to
  // begin anew.
  let before: number | null = null;
  for (let bar = from; bar <= to; bar++) {
    const value = values[bar] ?? Number.NaN;
    if (!Number.isFinite(value)) {
      before = null;
      continue;
    }
    const x = firstX + bar * barWidth;
    const y = space.y(value);
    if (before === null) path.moveTo(x, y);
    else if (kind === 'steps') path.lineTo(x, before);
    // For steps, the line has already gone level to `x`, so this part is vertical: from (10, 50)
    // over (20, 50) to (20, 30).
    path.lineTo(x, y);
    before = y;
  }
  const { color, width = 1, dash = 'solid' } = look;
  g.save();
  g.strokeStyle = color;
  g.setLineDash([...DASHES[dash]]);
  // Without a graphics card, browsers take many times as long for a wide line as for several thin ones.
  const lines = barWidth < CLOSE ? width : 1;
  g.lineWidth = width / lines;
  g.lineJoin = 'round';
  // Centres the bundle on the true height: three lines are drawn at -1, 0 and 1.
  g.translate(0, (1 - lines) / 2);
  for (let line = 0; line < lines; line++) {
    g.stroke(path);
    g.translate(0, 1);
  }
  g.restore();
};

/** Has to be painted before everything else in its pane. */
export function paintLevels(g: CanvasRenderingContext2D, { levels }: PlotLook, space: ChartSpace): void {
  if (!levels || levels.values.length === 0) return;
  const heights = levels.values.map((value) => space.y(value));
  if (levels.shade) {
    // Heights grow downwards, so the smallest is the upper edge, whatever the order of the levels.
    const top = Math.min(...heights);
    g.fillStyle = levels.shade;
    g.fillRect(0, top, space.width, Math.max(...heights) - top);
  }
  g.strokeStyle = levels.color;
  g.lineWidth = 1;
  g.setLineDash([...DASHES.dashed]);
  g.beginPath();
  for (const y of heights) {
    // The half pixel puts a line of width 1 inside one row of pixels instead of across two.
    g.moveTo(0, Math.round(y) + 0.5);
    g.lineTo(space.width, Math.round(y) + 0.5);
  }
  g.stroke();
  // The context is not saved here, so later strokes would inherit the dashes.
  g.setLineDash([]);
}

export const paintPlot: Paint = (g, plot, space, inSight) =>
  (plot.kind === 'columns' ? paintColumns : paintLine)(g, plot, space, inSight);
