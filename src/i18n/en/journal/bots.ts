/**
 * Marks whether a bot's profit covers the current deal or its whole life.
 */
export const bots = {
  bots: {
    pnlTagDeal: 'This deal',
    pnlTagLife: 'Since start',
  },
};
