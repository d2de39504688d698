/**
 * Indonesian status texts for general use; `NotLoadedNote` takes its button label from `retry`.
 */
export const ui = {
  busy: 'sedang diproses',
  partFailed: 'Bagian ini tidak bisa ditampilkan',
  retry: 'Coba lagi',
  outdated: 'Gagal diperbarui.',
};
