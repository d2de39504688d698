export const ui = {
  busy: 'sedang diproses',
  retry: 'Coba lagi',
  outdated: 'Gagal diperbarui.',
};
