import type { Box, Pixel } from '#engines/drawings/DrawingShape';

/** Its edges are part of the box. */
export const isWithin = ({ x, y }: Pixel, { left, top, right, bottom }: Box, margin = 0): boolean =>
  x >= left - margin && x <= right + margin && y >= top - margin && y <= bottom + margin;
