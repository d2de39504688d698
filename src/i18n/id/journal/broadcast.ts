/**
 * Labels for closing a broadcast and for hiding it from then on.
 */
export const broadcast = {
  broadcast: {
    dismiss: 'Tutup',
    dismissTip: 'Jangan tampilkan lagi',
  },
};
