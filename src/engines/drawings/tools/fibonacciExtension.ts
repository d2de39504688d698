import type { DrawingTool } from '#engines/drawings/DrawingTool';

export const fibonacciExtension: DrawingTool = {
  key: 'fibext',
  group: 'Fibonacci',
  title: 'Fib Extension: 3 points A-B-C, projected target',
  icon: { lines: 'M14 4H22M14 10H22M14 16H22', dashed: 'M2 20L7 6L12 14' },
  input: 'threePoints',
  shape: {
    type: 'fibext',
    fields: [
      ['t1', 'p1'],
      ['t2', 'p2'],
      ['t3', 'p3'],
    ],
  },
};
