export const pnl = {
  pnl: {
    emptyClosed: 'No closed trades yet.',
    emptySetup: 'No setups yet.',
  },
};
