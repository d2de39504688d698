/**
 * Texts of the app's outer frame: opening, refreshing, unavailable screens and links that jump to
 * the content or the dashboard.
 */
export const frame = {
  opening: 'Membuka Corvane…',
  refreshing: 'Memperbarui…',
  screenUnavailable: 'Halaman ini tidak bisa dimuat',
  englishUnavailable: 'Teks bahasa Inggris (English) tidak bisa dimuat',
  toDashboard: 'Ke Dashboard',
  notices: 'Pemberitahuan',
  shortcuts: 'Pintasan',
  toContent: 'Ke isi halaman',
};
