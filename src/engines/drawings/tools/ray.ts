/*
 * Draws a line from the first point through the second and onwards, so the order of the points
 * decides in which direction it extends.
 */
import type { DrawingTool } from '#engines/drawings/DrawingTool';
import { defineFigure } from '#engines/drawings/defineFigure';
import { beyond } from '#engines/drawings/geometry/beyond';
import { TWO_POINTS } from '#engines/drawings/pointKinds';

export const ray: DrawingTool = {
  key: 'ray',
  group: 'Lines',
  title: 'Ray: drag/click 2 points, extends 1 direction',
  icon: { lines: 'M6 18L22 2', dots: [[5, 19]] },
  input: 'twoPoints',
  shape: defineFigure(TWO_POINTS, {
    type: 'ray',
    hasLineStyle: true,
    figure: ([a, b]) => ({ lines: [[a, beyond(a, b)]] }),
  }),
};
