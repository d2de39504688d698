/*
 * Draws a straight line between two points that ends at both of them, as the points become the
 * line unchanged and nothing extends it.
 */
import type { DrawingTool } from '#engines/drawings/DrawingTool';
import { defineFigure } from '#engines/drawings/defineFigure';
import { TWO_POINTS } from '#engines/drawings/pointKinds';

export const trend: DrawingTool = {
  key: 'trend',
  group: 'Lines',
  title: 'Trend line: drag, or click 2 points',
  icon: {
    lines: 'M6 18L18 6',
    dots: [
      [5, 19],
      [19, 5],
    ],
  },
  input: 'twoPoints',
  hints: ['chartCard.hintTrend'],
  shape: defineFigure(TWO_POINTS, { type: 'trend', hasLineStyle: true, figure: (points) => ({ lines: [points] }) }),
};
