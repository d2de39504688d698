import type { DrawingTool } from '#engines/drawings/DrawingTool';

export const horizontalRay: DrawingTool = {
  key: 'hray',
  group: 'Lines',
  title: 'Horizontal ray: click, line extends right from there',
  icon: { lines: 'M5 12H22', dots: [[5, 12]] },
  input: 'point',
  shape: { type: 'hray', fields: [['time', 'price']] },
};
