/** Between a line and the frame that shows it as selected. */
export const LINE_MARGIN = 8;
