/*
 * Draws a path through the points in the order of the list and leaves it open, as the last point
 * is not joined to the first and no area is given.
 */
import type { DrawingTool } from '#engines/drawings/DrawingTool';
import { defineFigure } from '#engines/drawings/defineFigure';
import { POINT_LIST } from '#engines/drawings/pointKinds';

export const polyline: DrawingTool = {
  key: 'polyline',
  group: 'Shapes',
  title: 'Polyline: click multiple points, double-click/Esc to finish',
  icon: {
    lines: 'M3 17L9 7L15 15L21 5',
    dots: [
      [3, 17],
      [9, 7],
      [15, 15],
      [21, 5],
    ],
  },
  input: 'polyline',
  shape: defineFigure(POINT_LIST, { type: 'polyline', hasLineStyle: true, figure: (points) => ({ lines: [points] }) }),
};
