import type { DrawingTool } from '#engines/drawings/DrawingTool';
import { defineFigure } from '#engines/drawings/defineFigure';
import { onePoint } from '#engines/drawings/pointKinds';

/** Of the frame around a selected line. */
const MARGIN = 8;

export const horizontalRay: DrawingTool = {
  key: 'hray',
  group: 'Lines',
  title: 'Horizontal ray: click, line extends right from there',
  icon: { lines: 'M5 12H22', dots: [[5, 12]] },
  input: 'point',
  shape: defineFigure(onePoint('time', 'price'), {
    type: 'hray',
    figure: ([start], { width }) => ({ lines: [[start, { x: Math.max(start.x, width), y: start.y }]] }),
    bounds: ({ space }, [{ x, y }]) => ({
      left: x,
      right: Math.max(x, space.width),
      top: y - MARGIN,
      bottom: y + MARGIN,
    }),
  }),
};
