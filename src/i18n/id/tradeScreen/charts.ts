/**
 * Indonesian labels for showing one chart or two and for linking their pairs. `emptyWatchlistDesc`
 * contains bold markup around `{{sym}}`, so whatever shows it has to interpret that markup.
 */
export const charts = {
  chartLoadingAria: 'Memuat chart',
  satuChart: 'Satu chart',
  duaChart: 'Dua chart',
  jadikanUtama: 'Trading di chart ini',
  ikutiUtama: 'Ikuti pair chart utama',
  ikutiKedua: 'Ikuti pair chart kedua',
  tutupChartUtama: 'Tutup chart utama',
  tutupChartKedua: 'Tutup chart kedua',
  tutupPanelFs: 'Tutup panel order',
  emptyWatchlistTitle: 'Watchlist masih kosong.',
  emptyWatchlistDesc: 'Untuk sementara kamu melihat <b>{{sym}}</b>.',
};
