/**
 * Indonesian message for a journal that fails to load, a plain string directly under its key.
 */
export const summaryLoadError = {
  summaryLoadError: 'Gagal memuat jurnal.',
};
