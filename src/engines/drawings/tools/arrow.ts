/*
 * Defines a tool that takes two points, by a drag or two presses, and draws one line through them
 * in order, with a head.
 */
import type { DrawingTool } from '#engines/drawings/DrawingTool';
import { defineFigure } from '#engines/drawings/defineFigure';
import { TWO_POINTS } from '#engines/drawings/pointKinds';

export const arrow: DrawingTool = {
  key: 'arrow',
  group: 'Arrows',
  title: 'Arrow: drag/click 2 points (arrow to second point)',
  icon: { lines: 'M4 20L20 4M11 4H20V13' },
  input: 'twoPoints',
  shape: defineFigure(TWO_POINTS, { type: 'arrow', hasHead: true, figure: (points) => ({ lines: [points] }) }),
};
