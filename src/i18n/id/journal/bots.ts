/**
 * Tells a deal's PnL from the bot's PnL since its start.
 */
export const bots = {
  bots: {
    pnlTagDeal: 'Deal ini',
    pnlTagLife: 'Sejak awal',
  },
};
