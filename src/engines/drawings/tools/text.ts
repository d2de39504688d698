import type { DrawingTool } from '#engines/drawings/DrawingTool';

export const text: DrawingTool = {
  key: 'text',
  group: 'Annotations',
  title: 'Text: click chart, type label',
  icon: { lines: 'M5 8V5H19V8M12 5V19M9 19H15' },
  input: 'point',
  shape: { type: 'text', fields: [['time', 'price']] },
};
