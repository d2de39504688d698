import type { DrawingTool } from '#engines/drawings/DrawingTool';

export const pitchfork: DrawingTool = {
  key: 'pitchfork',
  group: 'Channels',
  title: 'Pitchfork: drag pivot A-B, then click pivot C (median + 2 tines)',
  icon: { lines: 'M3 12H22M9 5V19M9 5H22M9 19H22', dots: [[3, 12]] },
  input: 'lineAndPoint',
  shape: {
    type: 'pitchfork',
    fields: [
      ['t1', 'p1'],
      ['t2', 'p2'],
      ['t3', 'p3'],
    ],
  },
};
