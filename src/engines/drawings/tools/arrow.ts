import type { DrawingTool } from '#engines/drawings/DrawingTool';

export const arrow: DrawingTool = {
  key: 'arrow',
  group: 'Arrows',
  title: 'Arrow: drag/click 2 points (arrow to second point)',
  icon: { lines: 'M4 20L20 4M11 4H20V13' },
  input: 'twoPoints',
  shape: {
    type: 'arrow',
    fields: [
      ['t1', 'p1'],
      ['t2', 'p2'],
    ],
  },
};
