/** Lowest and highest price that can be meant, as multiples of the market price. */
export type PriceRange = readonly [lowest: number, highest: number];

/**
 * Whether a price must be a mistake, because it is a hundred times below or above the market. "65.000" is read as 65,
 * although many people mean sixty-five thousand by it, and a decimal point may be forgotten. False while the market
 * price is unknown (0).
 */
export const isFarOff = (price: number, market: number, [lowest, highest]: PriceRange = [0.01, 100]): boolean =>
  market > 0 && (price < market * lowest || price > market * highest);
