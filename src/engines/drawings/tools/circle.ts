import type { DrawingTool } from '#engines/drawings/DrawingTool';

export const circle: DrawingTool = {
  key: 'circle',
  group: 'Shapes',
  title: 'Circle: drag/click from center to edge',
  icon: { lines: 'M3 12A9 9 0 1 0 21 12A9 9 0 1 0 3 12' },
  input: 'twoPoints',
  shape: {
    type: 'circle',
    fields: [
      ['t1', 'p1'],
      ['t2', 'p2'],
    ],
  },
};
