/*
 * Paints an unfinished drawing, with the pointer standing in for the next point. Depending on the
 * tool, this is a bare stroke, the shape's own preview or plain lines; discs and labels go on top.
 */
import { fillDiscs, PATTERN_FONT, PREVIEW_DASH, strokeLines } from './canvasMarks';
import type { Draft } from './Draft';
import type { Sheet } from './DrawingShape';
import { patternLabels } from './patternLabels';
import { placePoint } from './placePoints';

export function paintDraft(sheet: Sheet, { tool, points: given, at }: Draft): void {
  const { g, palette, space } = sheet;
  const points = given.map((point) => placePoint(point, space));
  const pointer = { ...at, time: space.time(at.x), price: space.price(at.y) };
  const all = [...points, pointer];
  g.strokeStyle = palette.preview;
  g.lineJoin = 'round';
  g.lineCap = 'round';
  g.setLineDash([]);
  if (tool.input === 'freehand') {
    g.lineWidth = 2;
    strokeLines(g, points);
    return;
  }
  g.lineWidth = 1.5;
  const { fields } = tool.shape;
  // `complete` can add points that the user doesn't place, so a shape may be previewed before the
  // pointer has supplied each of its points.
  const whole = tool.complete?.(all).map((point) => placePoint(point, space)) ?? all;
  if (fields !== 'pts' && fields.length === whole.length) tool.shape.preview(sheet, whole);
  else {
    strokeLines(g, points);
    g.setLineDash(PREVIEW_DASH);
    // The last fixed point and the pointer, so that just the undecided segment is dashed.
    strokeLines(g, all.slice(-2));
  }
  // With one point given, `all` has two and the pointer gets no disc; from two given points on it
  // does, except in point lists.
  const marked = all.length > 2 && fields !== 'pts' ? all : points;
  fillDiscs(g, marked, 4, palette.preview);

  const labels = patternLabels(tool.variant);
  g.font = PATTERN_FONT;
  g.textAlign = 'center';
  g.textBaseline = 'middle';
  for (const [index, { x, y }] of points.entries()) g.fillText(labels[index] ?? '', x, y - 13);
}
