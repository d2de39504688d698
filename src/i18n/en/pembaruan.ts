/**
 * Notice of an available version, whose number goes into {{versi}}, with download and dismiss.
 */
export const pembaruan = {
  tersedia: 'Version {{versi}} is available.',
  unduh: 'Download',
  tutup: 'Dismiss notice',
};
