/** As long as systems wait for the second press of a double click. */
export const DOUBLE_CLICK_MS = 500;
