/*
 * Defines a tool for two parallel lines from three points: a dragged line, then a press that
 * places the second line. The fourth corner is never stored but computed whenever it is needed.
 */
import type { Pixel } from '#engines/drawings/DrawingShape';
import type { DrawingTool } from '#engines/drawings/DrawingTool';
import { defineFigure } from '#engines/drawings/defineFigure';
import { boxAround } from '#engines/drawings/geometry/boxAround';
import { THREE_POINTS } from '#engines/drawings/pointKinds';

/**
 * Adds the step from a to b to c: 100, 100 and 200, 150 with c at 250, 50 give 350, 100.
 */
const opposite = (a: Pixel, b: Pixel, c: Pixel): Pixel => ({ x: c.x + b.x - a.x, y: c.y + b.y - a.y });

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
  hints: ['chartCard.hintChannelStart', 'chartCard.hintChannelParallel'],
  shape: defineFigure(THREE_POINTS, {
    type: 'channel',
    hasLineStyle: true,
    standing: 1,
    // The area lists d before c to go around the edge; the other order would cross itself.
    figure([a, b, c]) {
      const d = opposite(a, b, c);
      return {
        lines: [
          [a, b],
          [c, d],
        ],
        area: [a, b, d, c],
      };
    },
    // Includes the computed corner, which can lie outside the three stored points.
    bounds: (_, [a, b, c]) => boxAround([a, b, c, opposite(a, b, c)]),
  }),
};
