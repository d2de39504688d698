/**
 * The label that closes a sheet in the journal.
 */
export const sheet = {
  sheet: {
    close: 'Close',
  },
};
