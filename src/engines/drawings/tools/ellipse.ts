/*
 * Defines an ellipse that fills the box between two opposite corners. Painting, preview and hits
 * derive the same center and half axes from the points, so the corners may be given in any order.
 */
import { fillFaintly, PREVIEW_DASH } from '#engines/drawings/canvasMarks';
import type { Pixel } from '#engines/drawings/DrawingShape';
import type { DrawingTool } from '#engines/drawings/DrawingTool';
import { defineShape } from '#engines/drawings/defineShape';
import type { TwoPoints } from '#engines/drawings/pointKinds';
import { TWO_POINTS } from '#engines/drawings/pointKinds';

const middle = ([a, b]: TwoPoints): Pixel => ({ x: (a.x + b.x) / 2, y: (a.y + b.y) / 2 });
const halfAxes = ([a, b]: TwoPoints) => [Math.abs(b.x - a.x) / 2, Math.abs(b.y - a.y) / 2] as const;

function trace(g: CanvasRenderingContext2D, points: TwoPoints): void {
  const { x, y } = middle(points);
  const [a, b] = halfAxes(points);
  g.beginPath();
  g.ellipse(x, y, a, b, 0, 0, 2 * Math.PI);
}

export const ellipse: DrawingTool = {
  key: 'ellipse',
  group: 'Shapes',
  title: 'Ellipse: drag/click 2 points (oval bounding box)',
  icon: { lines: 'M2 12A10 6 0 1 0 22 12A10 6 0 1 0 2 12' },
  input: 'twoPoints',
  shape: defineShape(TWO_POINTS, {
    type: 'ellipse',
    paint({ g }, { color }, points) {
      trace(g, points);
      g.fillStyle = color;
      fillFaintly(g, 0.08, () => g.fill());
      g.stroke();
    },
    preview({ g }, points) {
      g.setLineDash(PREVIEW_DASH);
      trace(g, points);
      g.stroke();
    },
    isHit(_, at, reach, points) {
      const [a, b] = halfAxes(points);
      // Too flat to hit, and this also keeps the divisions below away from zero.
      if (a < 1 || b < 1) return false;
      const center = middle(points);
      // Scales both axes so that the outline lies at 1, whatever the proportions.
      const out = Math.hypot((at.x - center.x) / a, (at.y - center.y) / b);
      // The reach is scaled by the shorter half axis. With half axes 50 and 20 and a reach of 6,
      // the limit is 1.3: 26 pixels along the short axis, 65 along the long one.
      return out <= 1 || out - 1 < reach / Math.min(a, b);
    },
  }),
};
