/**
 * Notes for a period in which nothing was closed; both keys hold the same sentence.
 */
export const pnl = {
  pnl: {
    emptyClosed: 'Nothing was closed in this period.',
    emptySetup: 'Nothing was closed in this period.',
  },
};
