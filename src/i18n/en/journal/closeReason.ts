/**
 * Says that a period has no closed trades, which is an empty result and not a failure.
 */
export const closeReason = {
  closeReason: {
    emptyExit: 'Nothing was closed in this period.',
  },
};
