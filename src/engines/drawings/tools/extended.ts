/*
 * Defines a line through two points that runs on past both of them.
 */
import type { DrawingTool } from '#engines/drawings/DrawingTool';
import { defineFigure } from '#engines/drawings/defineFigure';
import { beyond } from '#engines/drawings/geometry/beyond';
import { TWO_POINTS } from '#engines/drawings/pointKinds';

export const extended: DrawingTool = {
  key: 'extended',
  group: 'Lines',
  title: 'Extended line: drag/click 2 points, extends both directions',
  icon: {
    lines: 'M2 22L22 2',
    dots: [
      [8, 16],
      [16, 8],
    ],
  },
  input: 'twoPoints',
  shape: defineFigure(TWO_POINTS, {
    type: 'extended',
    hasLineStyle: true,
    // `beyond` is called with the points in both orders, once for each end, so the line doesn't
    // stop at either point.
    figure: ([a, b]) => ({ lines: [[beyond(b, a), beyond(a, b)]] }),
  }),
};
