import type { TextDrawing } from './Drawing';
import type { Box, Pixel } from './DrawingShape';
import { labelWidth } from './labelWidth';
import { snapFontSize } from './textLabel';

/** Between the edge of the box and its text. */
export const TEXT_INSET = 3;

const between = (least: number, most: number) => (size: number | undefined, natural: number) =>
  size !== undefined && size > 0 ? Math.min(most, Math.max(least, size)) : natural;
const clampBoxWidth = between(24, 1600);
const clampBoxHeight = between(14, 600);

interface TextBox extends Box {
  /** How much the user has stretched the text. */
  readonly scaleX: number;
  readonly scaleY: number;
}

/** It begins at the text's point and is centred on its price. */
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

/** Handle 1 changes the width, 2 the height, 3 both. A pointer on the other side of the text changes nothing. */
export function resizeTextBox(drawing: TextDrawing, handle: number, anchor: Pixel, to: Pixel): TextDrawing {
  const { left, right, top, bottom } = textBox(drawing, anchor);
  const boxW = clampBoxWidth(to.x - left, right - left);
  const boxH = clampBoxHeight(2 * (to.y - anchor.y), bottom - top);
  return { ...drawing, ...(handle !== 2 && { boxW }), ...(handle !== 1 && { boxH }) };
}
