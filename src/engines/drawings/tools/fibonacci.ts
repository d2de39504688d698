import type { DrawingTool } from '#engines/drawings/DrawingTool';

export const fibonacci: DrawingTool = {
  key: 'fibonacci',
  group: 'Fibonacci',
  title: 'Fibonacci: drag/click 2 points, swing low-high (0-161.8%)',
  icon: { lines: 'M3 4H21M3 10H21M3 15H21M3 20H21', dashed: 'M4 20L20 4' },
  input: 'twoPoints',
  shape: {
    type: 'fibonacci',
    fields: [
      ['t1', 'p1'],
      ['t2', 'p2'],
    ],
  },
};
