import type { DrawingTool } from '#engines/drawings/DrawingTool';

export const position: DrawingTool = {
  key: 'position',
  group: 'Trading',
  title: 'Position: drag/click entry-TP, SL auto (1:1 RR), adjust later',
  icon: { lines: 'M3 12H21', shaded: 'M3 4H21V10H3ZM3 14H21V20H3Z' },
  input: 'twoPoints',
  shape: {
    type: 'position',
    fields: [
      ['tE', 'pE'],
      ['tT', 'pT'],
      ['tS', 'pS'],
    ],
  },
};
