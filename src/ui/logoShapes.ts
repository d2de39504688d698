/** Corvane's mark on a square of 20 units: a dial in the shape of a C, drawn as a line, and its filled needle. */
export const LOGO_DIAL = 'M15.75 14.82A7.5 7.5 0 1 1 12.57 2.95';
export const LOGO_NEEDLE = 'M8.9 9.5 18 3.2 11.1 11.9Z';
