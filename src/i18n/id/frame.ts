export const frame = {
  nothingYet: 'Belum ada apa-apa di sini',
  opening: 'Membuka Corvane…',
  refreshing: 'Memperbarui…',
  screenUnavailable: 'Halaman ini tidak bisa dimuat',
  toDashboard: 'Ke Dashboard',
  notices: 'Pemberitahuan',
};
