/** Longest time between the two clicks of a double click, as in most systems. */
export const DOUBLE_CLICK_MS = 500;
