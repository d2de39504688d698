import type { DrawingTool } from '#engines/drawings/DrawingTool';

export const ray: DrawingTool = {
  key: 'ray',
  group: 'Lines',
  title: 'Ray: drag/click 2 points, extends 1 direction',
  icon: { lines: 'M6 18L22 2', dots: [[5, 19]] },
  input: 'twoPoints',
  shape: {
    type: 'ray',
    fields: [
      ['t1', 'p1'],
      ['t2', 'p2'],
    ],
  },
};
