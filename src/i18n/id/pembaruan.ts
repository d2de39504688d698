/**
 * Indonesian texts for a notice that version `{{versi}}` is available, with its download and close
 * labels.
 */
export const pembaruan = {
  tersedia: 'Versi baru {{versi}} sudah tersedia.',
  unduh: 'Unduh',
  tutup: 'Tutup pemberitahuan',
};
