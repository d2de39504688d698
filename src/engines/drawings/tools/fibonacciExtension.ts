/*
 * Projects price levels from three points: the first two give the size and direction of a move,
 * the third is where that move begins again. `levelsOf` turns a share of the move into a price.
 * Painting, preview, hit test and bounds all go through it, so a level is hit where it is drawn.
 */
import { PREVIEW_DASH, strokeLines } from '#engines/drawings/canvasMarks';
import type { DrawingTool } from '#engines/drawings/DrawingTool';
import { defineShape } from '#engines/drawings/defineShape';
import { isNearFibLevel, paintFibLevels, previewFibLevels } from '#engines/drawings/fibLevels';
import { boxAround } from '#engines/drawings/geometry/boxAround';
import { distanceToSegment } from '#engines/drawings/geometry/distanceToSegment';
import type { ThreePoints } from '#engines/drawings/pointKinds';
import { THREE_POINTS } from '#engines/drawings/pointKinds';

/**
 * Share of the move up to which `bounds` makes room. With prices 100, 110 and 105 it lies at 105 +
 * 10 * 2.618 = 131.18.
 */
const FURTHEST = 2.618;

/** Prices of the levels: the move from the first to the second point, repeated from the third. */
const levelsOf =
  ([a, b, c]: ThreePoints) =>
  (pct: number) =>
    c.price + (b.price - a.price) * pct;

export const fibonacciExtension: DrawingTool = {
  key: 'fibext',
  group: 'Fibonacci',
  title: 'Fib Extension: 3 points A-B-C, projected target',
  icon: { lines: 'M14 4H22M14 10H22M14 16H22', dashed: 'M2 20L7 6L12 14' },
  input: 'threePoints',
  shape: defineShape(THREE_POINTS, {
    type: 'fibext',
    paint: (sheet, ink, points) => paintFibLevels(sheet, ink, sheet.fibs.fibext, points, levelsOf(points)),
    preview(sheet, points) {
      const { g, fibs } = sheet;
      const [a, b, c] = points;
      strokeLines(g, [a, b]);
      g.setLineDash(PREVIEW_DASH);
      strokeLines(g, [b, c]);
      g.setLineDash([4, 4]);
      // Has to go back to 1 afterwards, since the context keeps it for whatever is drawn next.
      g.globalAlpha = 0.45;
      previewFibLevels(sheet, fibs.fibext, boxAround(points).left, levelsOf(points));
      g.globalAlpha = 1;
    },
    isHit(around, at, reach, points) {
      const [a, b, c] = points;
      // The two legs can be hit along their length, the levels only from the leftmost point on,
      // less `reach`.
      return (
        distanceToSegment(at, a, b) < reach ||
        distanceToSegment(at, b, c) < reach ||
        (at.x >= boxAround(points).left - reach &&
          isNearFibLevel(around, at, reach, around.fibs.fibext, levelsOf(points)))
      );
    },
    bounds({ space }, points) {
      // Share 0 is the price of the third point. Shares between the two ends fall inside the box,
      // whether the move rises or falls.
      const ends = [0, FURTHEST].map((pct) => ({ x: space.width, y: space.y(levelsOf(points)(pct)) }));
      return boxAround([...points, ...ends]);
    },
  }),
};
