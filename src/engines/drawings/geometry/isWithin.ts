import type { Box, Pixel } from '#engines/drawings/DrawingShape';

/** Whether a point is inside the box, at its edge, or within `margin` of it. */
export const isWithin = ({ x, y }: Pixel, { left, top, right, bottom }: Box, margin = 0): boolean =>
  x >= left - margin && x <= right + margin && y >= top - margin && y <= bottom + margin;
