/**
 * Indonesian texts for activating a bot again: a phrase that names the action, and the failure.
 */
export const actions = {
  reauth: 'mengaktifkan lagi bot ini',
  errGagal: 'Bot gagal diaktifkan lagi',
};
