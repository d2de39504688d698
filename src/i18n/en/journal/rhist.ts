export const rhist = {
  rhist: {
    title: 'Results in R',
    tip: '1R is what a trade would have lost at its stop loss. +2R earned twice that.',
    subRated: '{{rated}} rated · average {{avg}}',
    unratedNote: '{{count}} without a stop loss, so without a result in R.',
  },
};
