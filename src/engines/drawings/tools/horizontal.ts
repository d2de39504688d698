/*
 * Draws a line at one price across the full width, but only while it is selected. The shape is
 * `LINE` with `paint` replaced; its other members stay as `defineFigure` made them, so they also
 * serve a line that is not painted here.
 */
import type { DrawingTool } from '#engines/drawings/DrawingTool';
import { defineFigure } from '#engines/drawings/defineFigure';
import { LINE_MARGIN } from '#engines/drawings/geometry/lineMargin';
import { onePoint } from '#engines/drawings/pointKinds';

const LINE = defineFigure(onePoint(null, 'price'), {
  type: 'horizontal',
  figure: ([{ y }], { width }) => ({
    lines: [
      [
        { x: 0, y },
        { x: width, y },
      ],
    ],
  }),
  // The line itself has no height, so the margin on both sides gives the box some.
  bounds: ({ space }, [{ y }]) => ({ left: 0, right: space.width, top: y - LINE_MARGIN, bottom: y + LINE_MARGIN }),
});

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
  hints: ['chartCard.hintHorizontal'],
  // An unselected line is not painted here: the chart already shows it as a price line.
  shape: {
    ...LINE,
    paint(sheet, ink, ...drawing) {
      if (ink.isSelected) LINE.paint(sheet, ink, ...drawing);
    },
  },
};
