/**
 * Monthly view texts: best and worst day, and a hint that pressing a day opens it.
 */
export const monthly = {
  monthly: {
    loading: 'Memuat bulan',
    bestWorstDay: 'Hari terbaik dan terburuk',
    bestDay: 'Terbaik',
    worstDay: 'Terburuk',
    openDailyTip: 'Buka hari itu',
    jumpHint: 'Tekan sebuah hari untuk membukanya.',
  },
};
