/**
 * Indonesian empty-state text under `source`, for a period in which nothing was closed.
 */
export const source = {
  source: {
    emptyPeriod: 'Belum ada yang ditutup di periode ini.',
  },
};
