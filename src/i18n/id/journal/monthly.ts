export const monthly = {
  monthly: {
    loading: 'Memuat bulan',
    bestWorstDay: 'Hari terbaik dan terburuk',
    bestDay: 'Terbaik',
    worstDay: 'Terburuk',
    openDailyTip: 'Buka hari ini',
    jumpHint: 'Tekan sebuah hari untuk membukanya.',
  },
};
