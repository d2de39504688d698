export const pnl = {
  pnl: {
    emptyClosed: 'Belum ada trade yang selesai.',
    emptySetup: 'Belum ada setup.',
  },
};
