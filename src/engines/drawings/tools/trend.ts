import type { DrawingTool } from '#engines/drawings/DrawingTool';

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
  shape: {
    type: 'trend',
    fields: [
      ['t1', 'p1'],
      ['t2', 'p2'],
    ],
  },
};
