/*
 * Paints each drawing through its shape, followed by its handles, then frames the drawings that
 * are selected but aren't last in the selection. The frames need a second pass, so that no drawing
 * covers them. Both passes share one canvas context and leave its stroke settings changed.
 */
import { dashOf, drawHandles } from './canvasMarks';
import type { Drawing } from './Drawing';
import type { Sheet } from './DrawingShape';
import { shapeOf } from './drawingPoints';
import { clampLineWidth } from './fibConfig';
import { placePoints } from './placePoints';

const FRAME_MARGIN = 2;

/**
 * Paints drawings from back to front. The last selected one is highlighted, because actions apply to it; other selected
 * ones get a frame.
 */
export function paintDrawings(sheet: Sheet, drawings: readonly Drawing[], selected: readonly string[]): void {
  const { g, palette, space } = sheet;
  const main = selected.at(-1);
  g.lineJoin = 'round';
  g.lineCap = 'round';
  for (const drawing of drawings) {
    const { type, style, id } = drawing;
    const isSelected = id === main;
    const shape = shapeOf(type);
    const points = placePoints(drawing, space);
    // A width from the style is clamped; without one, the shape's own width or 2 is used as it is.
    const ownWidth = style?.width === undefined ? (shape.lineWidth ?? 2) : clampLineWidth(style.width);
    const width = ownWidth + (isSelected ? 0.5 : 0);
    const color = isSelected ? palette.selected : (style?.color ?? palette.line);
    // Set again for each drawing, because the context still holds the colour, width and dashes of
    // the one before.
    g.strokeStyle = color;
    g.lineWidth = width;
    g.setLineDash(dashOf(style?.lineStyle));
    shape.paint(sheet, { color, width, isSelected }, points, drawing);
    // An unselected text needs no visible handle, because users drag the text itself.
    if (type === 'text' && !isSelected) continue;
    drawHandles(g, shape.handles(points, drawing, isSelected), isSelected, palette);
  }

  const others = drawings.filter(({ id }) => id !== main && selected.includes(id));
  if (others.length === 0) return;
  g.strokeStyle = palette.selected;
  g.lineWidth = 1;
  g.globalAlpha = 0.75;
  g.setLineDash([4, 3]);
  for (const drawing of others) {
    const { left, top, right, bottom } = shapeOf(drawing.type).bounds(sheet, placePoints(drawing, space), drawing);
    // Bounds from 10 to 50 give a frame that starts at 8 and is 44 wide.
    const [width, height] = [right - left, bottom - top];
    g.strokeRect(left - FRAME_MARGIN, top - FRAME_MARGIN, width + 2 * FRAME_MARGIN, height + 2 * FRAME_MARGIN);
  }
  // The context keeps its opacity, so whatever is painted next would be at 75% without this.
  g.globalAlpha = 1;
}
