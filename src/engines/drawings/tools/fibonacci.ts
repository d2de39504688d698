/*
 * Defines a retracement between two points, with a level line for each configured share of the
 * swing. Paint, preview and hit test all get their prices from `levelsOf` and their settings from
 * the shared `fibs`, not from the drawing, so the lines and the places that react to the pointer
 * match.
 */
import { PREVIEW_DASH, strokeLines } from '#engines/drawings/canvasMarks';
import type { ChartPoint } from '#engines/drawings/Drawing';
import type { DrawingTool } from '#engines/drawings/DrawingTool';
import { defineShape } from '#engines/drawings/defineShape';
import { FIB_DEFAULT_CONFIG } from '#engines/drawings/fibConfig';
import { isNearFibLevel, paintFibLevels, previewFibLevels } from '#engines/drawings/fibLevels';
import { boxAround } from '#engines/drawings/geometry/boxAround';
import { distanceToSegment } from '#engines/drawings/geometry/distanceToSegment';
import { TWO_POINTS } from '#engines/drawings/pointKinds';

/** Prices of the levels: 0 at the end of the swing, 1 at its start. */
const levelsOf =
  ([start, end]: readonly [ChartPoint, ChartPoint]) =>
  (pct: number) =>
    end.price + (start.price - end.price) * pct;

export const fibonacci: DrawingTool = {
  key: 'fibonacci',
  group: 'Fibonacci',
  title: 'Fibonacci: drag/click 2 points, swing low-high (0-161.8%)',
  icon: { lines: 'M3 4H21M3 10H21M3 15H21M3 20H21', dashed: 'M4 20L20 4' },
  input: 'twoPoints',
  hints: ['chartCard.hintFibonacci'],
  shape: defineShape(TWO_POINTS, {
    type: 'fibonacci',
    // For a swing from 100 to 200, the level 0.618 lies at 200 - 100 * 0.618 = 138.2.
    paint: (sheet, ink, points) => paintFibLevels(sheet, ink, sheet.fibs.fibonacci, points, levelsOf(points)),
    preview(sheet, points) {
      const { g, fibs } = sheet;
      g.setLineDash(PREVIEW_DASH);
      strokeLines(g, points);
      g.setLineDash([2, 4]);
      // One thinner than the finished levels, but at least 1.
      g.lineWidth = Math.max(1, fibs.fibonacci.lineWidth - 1);
      previewFibLevels(sheet, fibs.fibonacci, 0, levelsOf(points));
    },
    isHit(around, at, reach, points) {
      const { fibonacci: config } = around.fibs;
      const { left, right } = boxAround(points);
      // The swing line itself can be hit whatever the settings. Level lines count from the left
      // point on, or from anywhere to its left with `full`; `anchor` alone ends them at the right
      // point.
      return (
        distanceToSegment(at, ...points) < reach ||
        ((config.lineExtend === 'full' || at.x >= left - reach) &&
          (config.lineExtend !== 'anchor' || at.x <= right + reach) &&
          isNearFibLevel(around, at, reach, config, levelsOf(points)))
      );
    },
    bounds({ space }, points) {
      // A swing can go up or down, so the first level may be the highest or the lowest; hence the
      // minimum and maximum.
      const ys = FIB_DEFAULT_CONFIG.levels.map(({ pct }) => space.y(levelsOf(points)(pct)));
      return { left: 0, right: space.width, top: Math.min(...ys), bottom: Math.max(...ys) };
    },
  }),
};
