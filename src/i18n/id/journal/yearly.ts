export const yearly = {
  yearly: {
    loading: 'Memuat tahun',
    error: 'Gagal memuat data tahun ini.',
    bestMonth: 'Bulan terbaik',
    worstMonth: 'Bulan terburuk',
  },
};
