/**
 * Texts for a chart of results in R. Bars are named by their outer edge, so a gain of 1.5R falls
 * under “+2R”.
 */
export const rhist = {
  rhist: {
    title: 'Results in R',
    tip: '1R is what a trade would have lost at its stop loss. The bar “+2R” has the gains from 1R to 2R, “−2R” the losses from 1R to 2R.',
    subRated: '{{rated}} rated · average {{avg}}',
    unratedNote: '{{count}} without a stop loss, so without a result in R.',
  },
};
