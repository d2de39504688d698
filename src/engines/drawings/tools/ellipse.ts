import type { DrawingTool } from '#engines/drawings/DrawingTool';

export const ellipse: DrawingTool = {
  key: 'ellipse',
  group: 'Shapes',
  title: 'Ellipse: drag/click 2 points (oval bounding box)',
  icon: { lines: 'M2 12A10 6 0 1 0 22 12A10 6 0 1 0 2 12' },
  input: 'twoPoints',
  shape: {
    type: 'ellipse',
    fields: [
      ['t1', 'p1'],
      ['t2', 'p2'],
    ],
  },
};
