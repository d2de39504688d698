/**
 * Indonesian titles and messages for a watchlist restored from or saved to a backup, with `{{n}}`
 * pairs.
 */
export const backupBanner = {
  bannerPulihJudul: 'Watchlist dipulihkan.',
  bannerPulih: '{{n}} pair kembali dari cadangan.',
  bannerSimpanJudul: 'Watchlist dicadangkan.',
  bannerSimpan: '{{n}} pair aman di cadangan.',
};
