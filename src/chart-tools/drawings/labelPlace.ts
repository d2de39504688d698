import type { Pixel } from '#engines/drawings/DrawingShape';

/** So wide is a window on which the keyboard leaves room only at the top. */
const NARROW = 640;

export const labelPlace = ({ x, y }: Pixel): Pixel => ({ x, y: window.innerWidth <= NARROW ? 12 : y });
