import type { DrawingTool } from '#engines/drawings/DrawingTool';

export const channel: DrawingTool = {
  key: 'channel',
  group: 'Channels',
  title: 'Channel: drag line, then click to drop parallel',
  icon: {
    lines: 'M4 14L16 4M8 20L20 10',
    dots: [
      [4, 14],
      [16, 4],
      [8, 20],
    ],
  },
  input: 'lineAndPoint',
  shape: {
    type: 'channel',
    fields: [
      ['t1', 'p1'],
      ['t2', 'p2'],
      ['t3', 'p3'],
    ],
  },
};
