import type { Pixel } from '#engines/drawings/DrawingShape';

/** On windows up to this width, the keyboard leaves room only at the top. */
const NARROW = 640;

export const labelPlace = ({ x, y }: Pixel): Pixel => ({ x, y: window.innerWidth <= NARROW ? 12 : y });
