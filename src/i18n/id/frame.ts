export const frame = {
  nothingYet: 'Belum ada apa-apa di sini',
  opening: 'Membuka Corvane…',
  screenUnavailable: 'Halaman ini tidak bisa dimuat',
  toDashboard: 'Ke Dashboard',
  notices: 'Pemberitahuan',
};
