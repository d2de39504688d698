import type { DrawingTool } from '#engines/drawings/DrawingTool';

export const horizontal: DrawingTool = {
  key: 'horizontal',
  group: 'Lines',
  title: 'Horizontal line: click chart to add',
  icon: {
    lines: 'M2 12H22',
    dots: [
      [7, 12],
      [17, 12],
    ],
  },
  input: 'point',
  shape: { type: 'horizontal', fields: [[null, 'price']] },
};
