/**
 * Alert tabs plus direction words for a price above, below or around a level.
 */
export const alerts = {
  alertTabAll: 'Semua',
  alertTabPrice: 'Harga',
  alertTabZone: 'Zona',
  alertTabNews: 'Berita',
  alertTabProximity: 'Kedekatan',
  dirAbove: 'di atas',
  dirBelow: 'di bawah',
  dirAny: 'sekitar',
  inBand: 'Di dalam zona',
};
