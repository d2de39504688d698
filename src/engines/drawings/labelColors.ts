import type { DrawingPalette } from './DrawingShape';

/** Background that keeps a label readable over candles and lines. */
export const labelGround = ({ isLight }: DrawingPalette): string =>
  isLight ? 'rgb(255 255 255 / 85%)' : 'rgb(0 0 0 / 80%)';

/**
 * Text colour for the label of a line. It is darker than the line on a light chart, where many line colours are too
 * pale for text.
 */
export const labelInk = (color: string, { isLight }: DrawingPalette): string =>
  isLight && /^#[\da-f]{6}$/i.test(color)
    ? color.replace(/[\da-f]{2}/gi, (part) => (Number.parseInt(part, 16) >> 1).toString(16).padStart(2, '0'))
    : color;
