/*
 * Draws a box between two points, with an arrow and a label that tells how far they are apart.
 * Painting and preview both go through `drawMeasureBox`, the preview as if unselected, and the
 * label's text comes from `measured`. The hit test takes the box around the points, without the
 * label above it.
 */
import { BEAR, BULL, drawArrowHead, fillFaintly, strokeLines, WHITE } from '#engines/drawings/canvasMarks';
import type { Sheet } from '#engines/drawings/DrawingShape';
import type { DrawingTool } from '#engines/drawings/DrawingTool';
import { defineShape } from '#engines/drawings/defineShape';
import { formatDrawingPrice, withSign } from '#engines/drawings/formatDrawingPrice';
import { boxAround } from '#engines/drawings/geometry/boxAround';
import { isWithin } from '#engines/drawings/geometry/isWithin';
import type { TwoPoints } from '#engines/drawings/pointKinds';
import { TWO_POINTS } from '#engines/drawings/pointKinds';
import { shortDuration } from '#i18n/shortDuration';

const LABEL_HEIGHT = 34;

/**
 * Bars and duration have no sign, while the change runs from the first to the second point: from
 * 200 to 190 it is -10 and -5%. A time difference of 5400 reaches `shortDuration` as 90.
 */
function measured([a, b]: TwoPoints, { space }: Sheet): readonly string[] {
  const bars = Math.abs(space.bar(b.x) - space.bar(a.x));
  const change = b.price - a.price;
  // A first price of 0 has no percentage; dividing by it would give Infinity or NaN.
  const percent = a.price === 0 ? 0 : (change / a.price) * 100;
  return [
    `${bars} bars, ${shortDuration(Math.round(Math.abs(b.time - a.time) / 60), true)}`,
    `${withSign(change, formatDrawingPrice(change))} (${withSign(percent, percent.toFixed(2))}%)`,
  ];
}

function drawMeasureBox(sheet: Sheet, points: TwoPoints, isSelected: boolean): void {
  const { g, palette } = sheet;
  const [a, b] = points;
  const color = b.price >= a.price ? BULL : BEAR;
  const { left, right, top, bottom } = boxAround(points);
  const x = (left + right) / 2;

  g.fillStyle = color;
  fillFaintly(g, 0.12, () => g.fillRect(left, top, right - left, bottom - top));
  // Clears a dash that an earlier drawing may have left in the context.
  g.setLineDash([]);
  g.lineWidth = 1.5;
  g.strokeStyle = isSelected ? palette.selected : color;
  g.strokeRect(left, top, right - left, bottom - top);
  const [from, tip] = [
    { x, y: a.y },
    { x, y: b.y },
  ];
  // Runs upright through the middle of the box from the first price to the second, so it points
  // down when the price falls.
  strokeLines(g, [from, tip]);
  drawArrowHead(g, from, tip);

  const lines = measured(points, sheet);
  g.font = '11px ui-sans-serif, system-ui';
  g.textAlign = 'center';
  g.textBaseline = 'middle';
  // The wider line decides, with 8 pixels to spare on each side. The font must be set before, as
  // `measureText` uses the current one.
  const width = Math.max(...lines.map((line) => g.measureText(line).width)) + 16;
  const labelTop = top - 6 - LABEL_HEIGHT;
  fillFaintly(g, 0.92, () => g.fillRect(x - width / 2, labelTop, width, LABEL_HEIGHT));
  g.fillStyle = WHITE;
  for (const [index, line] of lines.entries()) g.fillText(line, x, labelTop + 11 + 13 * index);
}

export const measure: DrawingTool = {
  key: 'measure',
  group: 'Annotations',
  title: 'Measure: drag/click 2 points: bar count, duration, Δ%',
  icon: { lines: 'M2 8H22V16H2ZM6 8V12M10 8V12M14 8V12M18 8V12' },
  input: 'twoPoints',
  shape: defineShape(TWO_POINTS, {
    type: 'measure',
    paint: (sheet, { isSelected }, points) => drawMeasureBox(sheet, points, isSelected),
    preview: (sheet, points) => drawMeasureBox(sheet, points, false),
    isHit: (_, at, reach, points) => isWithin(at, boxAround(points), reach),
  }),
};
