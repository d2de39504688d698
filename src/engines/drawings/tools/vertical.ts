import type { DrawingTool } from '#engines/drawings/DrawingTool';

export const vertical: DrawingTool = {
  key: 'vertical',
  group: 'Lines',
  title: 'Vertical line: click chart to add',
  icon: {
    lines: 'M12 2V22',
    dots: [
      [12, 7],
      [12, 17],
    ],
  },
  input: 'point',
  shape: { type: 'vertical', fields: [['time', null]] },
};
