/*
 * Draws a median from the first point through the middle of the other two, and a parallel tine
 * from each of these. All three take their direction from the same dx and dy, which keeps them
 * parallel.
 */
import type { Pixel } from '#engines/drawings/DrawingShape';
import type { DrawingTool } from '#engines/drawings/DrawingTool';
import { defineFigure } from '#engines/drawings/defineFigure';
import { beyond } from '#engines/drawings/geometry/beyond';
import { boxAround } from '#engines/drawings/geometry/boxAround';
import { THREE_POINTS } from '#engines/drawings/pointKinds';

export const pitchfork: DrawingTool = {
  key: 'pitchfork',
  group: 'Channels',
  title: 'Pitchfork: drag pivot A-B, then click pivot C (median + 2 tines)',
  icon: { lines: 'M3 12H22M9 5V19M9 5H22M9 19H22', dots: [[3, 12]] },
  input: 'lineAndPoint',
  hints: ['chartCard.hintPitchforkStart', 'chartCard.hintPitchforkThird'],
  shape: defineFigure(THREE_POINTS, {
    type: 'pitchfork',
    hasLineStyle: true,
    standing: 1,
    opacity: 0.07,
    figure([a, b, c]) {
      const middle = { x: (b.x + c.x) / 2, y: (b.y + c.y) / 2 };
      const [dx, dy] = [middle.x - a.x, middle.y - a.y];
      // The helper point one step back gives the direction. With a (0, 50), b (100, 20) and c
      // (100, 60) the step is (100, -10), so the tine of b is led from (0, 30) through (100, 20).
      const tineFrom = ({ x, y }: Pixel) => beyond({ x: x - dx, y: y - dy }, { x, y });
      const [tineB, tineC] = [tineFrom(b), tineFrom(c)];
      return {
        lines: [
          [b, c],
          [a, tineFrom(a)],
          [b, tineB],
          [c, tineC],
        ],
        area: [b, tineB, tineC, c],
      };
    },
    bounds: ({ space }, points) => ({ ...boxAround(points), right: space.width }),
  }),
};
