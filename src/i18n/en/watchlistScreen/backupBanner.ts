/**
 * Notices on the watchlist's backup, one pair for restoring and one for saving; {{n}} counts the
 * pairs.
 */
export const backupBanner = {
  bannerPulihJudul: 'Watchlist restored.',
  bannerPulih: 'Pairs brought back from the backup: {{n}}.',
  bannerSimpanJudul: 'Watchlist backed up.',
  bannerSimpan: 'Pairs saved in the backup: {{n}}.',
};
