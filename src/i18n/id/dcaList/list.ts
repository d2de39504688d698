/**
 * List states and portfolio totals for DCA bots. activeCount_other carries a plural suffix;
 * Indonesian has the single plural category "other", so one form is enough. emptyDeploy contains
 * bold tags and needs markup rendering.
 */
export const list = {
  list: {
    title: 'DCA bot',
    activeCount_other: '{{count}} active',
    newBot: 'New DCA Bot',
    loading: 'Memuat DCA bots…',
    loadError: 'Gagal memuat DCA bots.',
    emptyDeploy: 'Belum ada DCA bot. Klik <b>+ New DCA Bot</b> untuk deploy.',
    filteredEmpty: 'Tidak ada bot yang cocok dengan filter. Hapus filter pair/exchange.',
  },
  summary: {
    aria: 'Semua DCA bot',
    totalInvested: 'Modal masuk',
    capitalDeployedPct: 'Bagian dari ekuitas',
    currentValue: 'Nilai sekarang',
    realizedPnl: 'PnL terealisasi',
    unrealizedPnl: 'PnL berjalan',
    totalBuys: 'Entry di deal terbuka',
    buysWeekMonth: 'Entry, minggu / bulan',
  },
};
