/**
 * Indonesian empty-state texts for a period in which nothing was closed; both keys hold the same
 * sentence.
 */
export const pnl = {
  pnl: {
    emptyClosed: 'Belum ada yang ditutup di periode ini.',
    emptySetup: 'Belum ada yang ditutup di periode ini.',
  },
};
