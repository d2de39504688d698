/** Pixels between a line and the frame that marks it as selected. */
export const LINE_MARGIN = 8;
