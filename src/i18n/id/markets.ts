/**
 * Indonesian labels for news periods, impact levels and views. `joinNamespaces` merges this file
 * with the `markets` folder, so no key may repeat there.
 */
export const markets = {
  periodNext24h: '24 jam ke depan',
  periodNext48h: '48 jam ke depan',
  periodNext7d: '7 hari ke depan',
  newsImpactAll: 'Semua',
  newsImpactHigh: 'Penting',
  newsImpactMedium: 'Sedang',
  newsImpactLow: 'Ringan',
  newsTabLabel: 'Berita',
  newsViewTable: 'Tabel',
  newsViewCalendar: 'Kalender',
};
