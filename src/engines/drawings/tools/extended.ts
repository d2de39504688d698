import type { DrawingTool } from '#engines/drawings/DrawingTool';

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
  shape: {
    type: 'extended',
    fields: [
      ['t1', 'p1'],
      ['t2', 'p2'],
    ],
  },
};
