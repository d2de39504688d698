/**
 * Empty state for a period in which nothing was closed.
 */
export const closeReason = {
  closeReason: {
    emptyExit: 'Belum ada yang ditutup di periode ini.',
  },
};
