/*
 * Finds what the pointer is on by placing the drawings in pixels and searching them twice. The
 * first pass looks at handles, the second at bodies, so a handle of one drawing wins over the body
 * of another.
 */
import type { Drawing } from './Drawing';
import type { Around, Pixel } from './DrawingShape';
import { shapeOf } from './drawingPoints';
import { placePoints } from './placePoints';

interface PickRadii {
  readonly handle: number;
  readonly body: number;
}

export const MOUSE_PICK_RADII: PickRadii = { handle: 8, body: 6 };
export const TOUCH_PICK_RADII: PickRadii = { handle: 16, body: 12 };

export interface DrawingPick {
  readonly drawing: Drawing;
  /** Index of the handle; null if the drawing itself was hit. */
  readonly handle: number | null;
}

/** The handle or drawing under the pointer. Handles come before drawings, and the selected drawing before others. */
export function pickDrawing(
  drawings: readonly Drawing[],
  selected: string | undefined,
  around: Around,
  at: Pixel,
  radii: PickRadii = MOUSE_PICK_RADII,
): DrawingPick | null {
  const placed = drawings.map((drawing) => ({
    drawing,
    shape: shapeOf(drawing.type),
    points: placePoints(drawing, around.space),
    isSelected: drawing.id === selected,
  }));
  // Sorts the new array, not the caller's. The sort is stable, so unselected drawings keep their
  // order, and the earliest match wins.
  placed.sort((a, b) => Number(b.isSelected) - Number(a.isSelected));
  for (const { drawing, shape, points, isSelected } of placed) {
    const handle = shape
      .handles(points, drawing, isSelected)
      .findIndex(({ x, y }) => Math.hypot(x - at.x, y - at.y) < radii.handle);
    // Index 0 is a real handle; a miss is -1.
    if (handle >= 0) return { drawing, handle };
  }
  // Reached when no drawing has a handle within the radius.
  const body = placed.find(({ drawing, shape, points }) => shape.isHit(around, at, radii.body, points, drawing));
  return body ? { drawing: body.drawing, handle: null } : null;
}
