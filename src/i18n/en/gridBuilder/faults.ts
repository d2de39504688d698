/**
 * Explains why a grid cannot be deployed yet, at the field or for the whole form. Limits include
 * both ends: min 2 and max 200 give "Must be 2 to 200." Too little capital has two texts, because
 * fewerGrids can be cured by a smaller count, while tooPoor needs another pair or more leverage.
 */
export const faults = {
  faultWaiting: "This pair's market data is still being loaded.",
  faultNoRange: 'Fill in this bound: there is no suggested range for this pair.',
  faultRange: 'The upper bound must be above the lower one.',
  faultPrice: 'This can hardly be a price of this pair. Write it without separators for thousands.',
  faultLimits: 'Must be {{min}} to {{max}}.',
  faultWhole: 'Must be a whole number from {{min}} to {{max}}.',
  deployDisabledPortfolio: 'The capital of all grid bots would exceed the portfolio limit.',
  belowMinimum: "The order at each level is below the exchange's minimum.",
  fewerGrids: 'The available capital is too small for so many grids. Choose fewer.',
  tooPoor:
    'The available capital is too small for the smallest order at each level. Choose another pair, or more leverage.',
};
