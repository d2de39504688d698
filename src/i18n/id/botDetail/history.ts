/**
 * Indonesian texts for a bot's trades and its log. The DCA toolbar counts buys and sells together,
 * so a buy and its later sale make two. Times in the grid log are in UTC and can differ from those
 * in the user's own zone.
 */
export const history = {
  history: {
    toolbar: {
      grid: 'Menampilkan {{count}} trade terbaru',
      dca: 'Menampilkan {{count}} transaksi terbaru (beli + jual)',
    },
    th: {
      time: 'Waktu',
      side: 'Arah',
      price: 'Harga',
      qty: 'Jumlah',
      notional: 'Nilai',
      margin: 'Margin',
      pnl: 'PnL',
      gridLevel: 'Level',
      avgAfter: 'Rata-rata',
      reason: 'Alasan',
    },
  },
  logs: {
    title: 'System logs',
    grid: {
      title: 'Audit log',
      eventsChip: '{{count}} baris, waktu UTC',
      empty: 'Belum ada catatan. Audit log terisi setelah bot aktif dan mulai memasang order.',
    },
    dca: {
      placeholder: 'Belum ada catatan. Barisnya muncul setelah bot mulai memasang order.',
    },
  },
};
