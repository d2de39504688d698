/*
 * Draws a level line from one point to the right edge. `paint` wraps the painting of `LINE` in a
 * clip, while the other members of `LINE` are taken over unchanged.
 */
import type { DrawingTool } from '#engines/drawings/DrawingTool';
import { defineFigure } from '#engines/drawings/defineFigure';
import { LINE_MARGIN } from '#engines/drawings/geometry/lineMargin';
import { onePoint } from '#engines/drawings/pointKinds';

const LINE = defineFigure(onePoint('time', 'price'), {
  type: 'hray',
  // A start beyond the right edge gives a line without length, not one that runs back: with x 900
  // and width 800 it ends at 900.
  figure: ([start], { width }) => ({ lines: [[start, { x: Math.max(start.x, width), y: start.y }]] }),
  bounds: ({ space }, [{ x, y }]) => ({
    left: x,
    right: Math.max(x, space.width),
    top: y - LINE_MARGIN,
    bottom: y + LINE_MARGIN,
  }),
});

/** Room for the line's name at the right edge, beside the price. */
const NAME_WIDTH = 32;

export const horizontalRay: DrawingTool = {
  key: 'hray',
  group: 'Lines',
  title: 'Horizontal ray: click, line extends right from there',
  icon: { lines: 'M5 12H22', dots: [[5, 12]] },
  input: 'point',
  shape: {
    ...LINE,
    paint(sheet, ...drawing) {
      const { g, space } = sheet;
      // A clip can only be undone by restoring a saved state. Without this pair, later drawings
      // would be cut off at the right as well.
      g.save();
      g.beginPath();
      g.rect(0, 0, space.width - NAME_WIDTH, space.height);
      g.clip();
      LINE.paint(sheet, ...drawing);
      g.restore();
    },
  },
};
