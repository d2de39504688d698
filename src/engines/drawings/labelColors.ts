import type { DrawingPalette } from './DrawingShape';

/** Lets a figure be read over candles and lines. */
export const labelGround = ({ isLight }: DrawingPalette): string =>
  isLight ? 'rgb(255 255 255 / 85%)' : 'rgb(0 0 0 / 80%)';

/** The colour of a line as its figure has it: on a light ground many are too pale for letters. */
export const labelInk = (color: string, { isLight }: DrawingPalette): string =>
  isLight && /^#[\da-f]{6}$/i.test(color)
    ? color.replace(/[\da-f]{2}/gi, (part) => (Number.parseInt(part, 16) >> 1).toString(16).padStart(2, '0'))
    : color;
