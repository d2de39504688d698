/*
 * Draws a line at one time over the full height. Its point has no price, so only x is read.
 */
import type { DrawingTool } from '#engines/drawings/DrawingTool';
import { defineFigure } from '#engines/drawings/defineFigure';
import { LINE_MARGIN } from '#engines/drawings/geometry/lineMargin';
import { onePoint } from '#engines/drawings/pointKinds';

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
  hints: ['chartCard.hintVertical'],
  shape: defineFigure(onePoint('time', null), {
    type: 'vertical',
    figure: ([{ x }], { height }) => ({
      lines: [
        [
          { x, y: 0 },
          { x, y: height },
        ],
      ],
    }),
    // The line itself has no width, so the margin on both sides gives the box some; top and bottom
    // are those of the chart space.
    bounds: ({ space }, [{ x }]) => ({ left: x - LINE_MARGIN, right: x + LINE_MARGIN, top: 0, bottom: space.height }),
  }),
};
