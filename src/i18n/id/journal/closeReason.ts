export const closeReason = {
  closeReason: {
    emptyExit: 'Belum ada trade yang ditutup di periode ini.',
  },
};
