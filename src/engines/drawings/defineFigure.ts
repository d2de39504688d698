/*
 * Builds drawing shapes from a single function that turns points into lines and an optional area.
 * Painting, preview and hit testing all call that function, and `defineShape` supplies the
 * remaining defaults.
 */
import type { ChartSpace } from '#engines/ChartSpace';
import { drawArrowHead, fillFaintly, PREVIEW_DASH, strokeLines } from './canvasMarks';
import type { DrawingType } from './Drawing';
import type { DrawingShape, Pixel, PlacedPoint, ShapeOf } from './DrawingShape';
import { defineShape } from './defineShape';
import { distanceToSegment } from './geometry/distanceToSegment';
import { isInside } from './geometry/isInside';
import type { PointKind } from './pointKinds';

/** Lines of a drawing, and the area to fill. */
interface Figure {
  /**
   * Each entry is a connected run of points. A run with a single point has no segment and cannot
   * be hit.
   */
  readonly lines: readonly (readonly Pixel[])[];
  /**
   * Corners in order; filling closes the outline.
   */
  readonly area?: readonly Pixel[];
}

interface OwnFigure<Points>
  extends Partial<Pick<ShapeOf<Points>, 'handles' | 'moveHandle' | 'bounds' | 'lineWidth' | 'hasLineStyle'>> {
  readonly type: DrawingType;
  figure(points: Points, space: ChartSpace): Figure;
  /** Opacity of the area. */
  readonly opacity?: number;
  /**
   * Puts an arrow head on the second point, directed away from the first.
   */
  readonly hasHead?: boolean;
  /** Number of lines that are already fixed while the last point follows the pointer. */
  readonly standing?: number;
}

const isNearLine = (at: Pixel, reach: number, line: readonly Pixel[]) =>
  line.some((point, index) => {
    const next = line[index + 1];
    return next !== undefined && distanceToSegment(at, point, next) < reach;
  });

/** Defines a shape of straight lines. Exactly what is painted can be hit. */
export function defineFigure<Points extends readonly PlacedPoint[]>(
  kind: PointKind<Points>,
  { figure, opacity = 0.08, hasHead, standing = 0, ...own }: OwnFigure<Points>,
): DrawingShape {
  function drawHead(g: CanvasRenderingContext2D, color: string, [from, tip]: readonly Pixel[]): void {
    if (!hasHead || !from || !tip) return;
    g.fillStyle = color;
    drawArrowHead(g, from, tip);
  }
  return defineShape(kind, {
    ...own,
    paint({ g, space }, { color }, points) {
      const { lines, area } = figure(points, space);
      // The area comes first so that the lines lie on top of it.
      if (area) {
        g.fillStyle = color;
        fillFaintly(g, opacity, () => {
          g.beginPath();
          // On an empty path the first `lineTo` acts as a `moveTo`.
          for (const { x, y } of area) g.lineTo(x, y);
          g.fill();
        });
      }
      strokeLines(g, ...lines);
      drawHead(g, color, points);
    },
    preview({ g, space, palette }, points) {
      const { lines } = figure(points, space);
      // With `standing` at 1, the first line keeps the current dashes and the others get those of
      // the preview.
      strokeLines(g, ...lines.slice(0, standing));
      g.setLineDash(PREVIEW_DASH);
      strokeLines(g, ...lines.slice(standing));
      drawHead(g, palette.preview, points);
    },
    isHit({ space }, at, reach, points) {
      const { lines, area } = figure(points, space);
      // Any spot within the area counts, however faint its fill.
      return lines.some((line) => isNearLine(at, reach, line)) || (area !== undefined && isInside(at, area));
    },
  });
}
