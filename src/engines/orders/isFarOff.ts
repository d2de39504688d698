/**
 * "65.000" is read as 65, but means sixty-five thousand to many who type it, and a point may be forgotten. No stop, target
 * or entry is a hundred times below the market, or above it. Of a market whose price nobody knows (0), none is far off.
 */
export const isFarOff = (price: number, market: number): boolean =>
  market > 0 && (price < market / 100 || price > market * 100);
