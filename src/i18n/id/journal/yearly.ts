/**
 * Indonesian texts for a year: loading, failure, and its best and worst month.
 */
export const yearly = {
  yearly: {
    loading: 'Memuat tahun',
    error: 'Gagal memuat data tahun itu.',
    bestMonth: 'Bulan terbaik',
    worstMonth: 'Bulan terburuk',
  },
};
