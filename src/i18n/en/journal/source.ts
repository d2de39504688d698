/**
 * Note for a period in which nothing was closed, worded like the ones in pnl.
 */
export const source = {
  source: {
    emptyPeriod: 'Nothing was closed in this period.',
  },
};
