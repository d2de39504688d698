/*
 * Defines a circle by its center and a point on its edge. The distance between the two is the
 * radius for painting, preview and hits alike, so they agree on the size.
 */
import { fillFaintly, PREVIEW_DASH } from '#engines/drawings/canvasMarks';
import type { DrawingTool } from '#engines/drawings/DrawingTool';
import { defineShape } from '#engines/drawings/defineShape';
import type { TwoPoints } from '#engines/drawings/pointKinds';
import { TWO_POINTS } from '#engines/drawings/pointKinds';

const radius = ([center, edge]: TwoPoints) => Math.hypot(edge.x - center.x, edge.y - center.y);

function trace(g: CanvasRenderingContext2D, points: TwoPoints): void {
  const [{ x, y }] = points;
  // Without a new path, the arc would join whatever path the context still holds.
  g.beginPath();
  g.arc(x, y, radius(points), 0, 2 * Math.PI);
}

export const circle: DrawingTool = {
  key: 'circle',
  group: 'Shapes',
  title: 'Circle: drag/click from center to edge',
  icon: { lines: 'M3 12A9 9 0 1 0 21 12A9 9 0 1 0 3 12' },
  input: 'twoPoints',
  shape: defineShape(TWO_POINTS, {
    type: 'circle',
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
    // The inside counts as a hit too: with a radius of 50 and a reach of 6, anything nearer than
    // 56 pixels to the center does. Circles with a radius under 1 can't be hit.
    isHit(_, { x, y }, reach, points) {
      const size = radius(points);
      const [center] = points;
      return size >= 1 && Math.hypot(x - center.x, y - center.y) < size + reach;
    },
  }),
};
