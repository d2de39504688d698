/**
 * Prefix and clear button for the active journal lens.
 */
export const lens = {
  lens: {
    prefix: 'Lensa',
    clear: 'Hapus lensa',
  },
};
