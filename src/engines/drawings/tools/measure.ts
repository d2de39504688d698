import type { DrawingTool } from '#engines/drawings/DrawingTool';

export const measure: DrawingTool = {
  key: 'measure',
  group: 'Annotations',
  title: 'Measure: drag/click 2 points: bar count, duration, Δ%',
  icon: { lines: 'M2 8H22V16H2ZM6 8V12M10 8V12M14 8V12M18 8V12' },
  input: 'twoPoints',
  shape: {
    type: 'measure',
    fields: [
      ['t1', 'p1'],
      ['t2', 'p2'],
    ],
  },
};
