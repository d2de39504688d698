import type { DrawingTool } from '#engines/drawings/DrawingTool';

export const rectangle: DrawingTool = {
  key: 'rectangle',
  group: 'Shapes',
  title: 'Rectangle: drag, or click 2 points (box corners)',
  icon: { lines: 'M3 6H21V18H3Z' },
  input: 'twoPoints',
  shape: {
    type: 'rectangle',
    fields: [
      ['t1', 'p1'],
      ['t2', 'p2'],
    ],
  },
};
