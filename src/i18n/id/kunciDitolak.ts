/**
 * Indonesian labels for a notice about an API key: one to replace the key, one to close the
 * notice.
 */
export const kunciDitolak = {
  cta: 'Ganti key',
  tutupAria: 'Tutup pemberitahuan API key',
};
