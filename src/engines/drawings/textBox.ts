import type { TextDrawing } from './Drawing';
import type { Box, Pixel } from './DrawingShape';
import { labelWidth } from './labelWidth';
import { snapFontSize } from './textLabel';

/** Pixels between the left edge of the box and its text. */
export const TEXT_INSET = 3;

const between = (least: number, most: number) => (size: number | undefined, natural: number) =>
  size !== undefined && size > 0 ? Math.min(most, Math.max(least, size)) : natural;
const clampBoxWidth = between(24, 1600);
const clampBoxHeight = between(14, 600);

interface TextBox extends Box {
  /** How far the user has stretched the text; 1 is its natural size. */
  readonly scaleX: number;
  readonly scaleY: number;
}

/** Box of a text. It begins at the text's point and is centred vertically on it. */
export function textBox({ text, style, boxW, boxH }: TextDrawing, { x, y }: Pixel): TextBox {
  const naturalWidth = Math.max(24, labelWidth(text, style?.fontSize)) + 2 * TEXT_INSET;
  const naturalHeight = Math.round(1.5 * snapFontSize(style?.fontSize));
  const width = clampBoxWidth(boxW, naturalWidth);
  const height = clampBoxHeight(boxH, naturalHeight);
  const left = x - TEXT_INSET;
  return {
    left,
    right: left + width,
    top: y - height / 2,
    bottom: y + height / 2,
    scaleX: width / naturalWidth,
    scaleY: height / naturalHeight,
  };
}

/**
 * Resizes the box of a text. Handle 1 changes the width, 2 the height, 3 both. Dragging to the other side of the text
 * changes nothing.
 */
export function resizeTextBox(drawing: TextDrawing, handle: number, anchor: Pixel, to: Pixel): TextDrawing {
  const { left, right, top, bottom } = textBox(drawing, anchor);
  const boxW = clampBoxWidth(to.x - left, right - left);
  const boxH = clampBoxHeight(2 * (to.y - anchor.y), bottom - top);
  return { ...drawing, ...(handle !== 2 && { boxW }), ...(handle !== 1 && { boxH }) };
}
