/**
 * Sorts a copy; an even count gives the upper middle value, an empty list NaN.
 */
export const median = (times: readonly number[]): number =>
  [...times].sort((one, other) => one - other)[times.length >> 1] ?? Number.NaN;
