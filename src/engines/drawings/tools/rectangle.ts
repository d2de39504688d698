/*
 * Draws a box from two opposite corners. Only these two points are stored; the other corners
 * combine the x of one with the y of the other. `handles` and `moveHandle` must number the corners
 * alike.
 */
import type { DrawingTool } from '#engines/drawings/DrawingTool';
import { defineFigure } from '#engines/drawings/defineFigure';
import { TWO_POINTS } from '#engines/drawings/pointKinds';

export const rectangle: DrawingTool = {
  key: 'rectangle',
  group: 'Shapes',
  title: 'Rectangle: drag, or click 2 points (box corners)',
  icon: { lines: 'M3 6H21V18H3Z' },
  input: 'twoPoints',
  hints: ['chartCard.hintRectangle'],
  shape: defineFigure(TWO_POINTS, {
    type: 'rectangle',
    hasLineStyle: true,
    lineWidth: 1.5,
    opacity: 0.12,
    figure([a, b]) {
      // Goes around the box, so that no side crosses it. The line repeats the first corner to
      // close the outline.
      const area = [a, { x: b.x, y: a.y }, b, { x: a.x, y: b.y }];
      return { area, lines: [[...area, a]] };
    },
    // The other two corners get handles while the rectangle is selected.
    handles: ([a, b], _, isSelected) => [
      a,
      b,
      ...(isSelected
        ? [
            { x: a.x, y: b.y },
            { x: b.x, y: a.y },
          ]
        : []),
    ],
    // Handle 2 takes its time from `a` and its price from `b`, so dragging it changes just these
    // two and the opposite corner stays. An unknown index leaves the points as they are.
    moveHandle: ([a, b], index, to) =>
      [
        [to, b],
        [a, to],
        [
          { time: to.time, price: a.price },
          { time: b.time, price: to.price },
        ],
        [
          { time: a.time, price: to.price },
          { time: to.time, price: b.price },
        ],
      ][index] ?? [a, b],
  }),
};
