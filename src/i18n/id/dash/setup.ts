export const setup = {
  setupChecklist: 'Langkah persiapan',
  rdy: {
    api_key: 'API key bursa terhubung',
    withdraw_off: 'Izin withdraw mati',
    telegram: 'Telegram terhubung',
    breaker: 'Pengaman risiko aktif',
    default_exchange: 'Bursa utama siap',
    watchlist: 'Watchlist disesuaikan',
  },
  rdyStatus: { done: 'selesai', todo: 'belum', unknown: 'belum diketahui' },
};
