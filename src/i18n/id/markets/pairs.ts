/**
 * Indonesian texts for finding a trading pair and keeping a watchlist, with loading, failure,
 * empty and stale-price messages. The keys share the `markets` namespace with the news texts, and
 * `joinTexts` throws on a repeated one.
 */
export const pairs = {
  openSidebar: 'Buka panel samping',
  closeSidebar: 'Tutup panel samping',
  viewPopular: 'Populer',
  searchPairPlaceholder: 'Cari pair',
  openPair: 'Buka chart {{pair}}',
  starAdd: 'Tambah ke watchlist',
  starRemove: 'Hapus dari watchlist',
  loadingPairs: 'Memuat daftar pair…',
  errorLoadPairs: 'Gagal memuat daftar pair. Coba lagi sebentar.',
  watchlistEmpty:
    'Watchlist masih kosong. Buka tab Populer atau Top Movers, lalu klik ☆ pada pair untuk menambahkannya.',
  noPairMatch: 'Tidak ada pair yang cocok dengan filter.',
  oldFigures: 'Tidak ada harga baru yang masuk. Angka di daftar ini mungkin sudah lama.',
};
