export const closeReason = {
  closeReason: {
    emptyExit: 'No trade was closed in this period.',
  },
};
