/**
 * Alert tabs and relative ages. The same keys and wording also stand in dash/alerts.ts and
 * dash/ages.ts, so edit them together.
 */
export const dash = {
  alertTabAll: 'Semua',
  alertTabPrice: 'Harga',
  alertTabZone: 'Zona',
  alertTabNews: 'Berita',
  alertTabProximity: 'Kedekatan',
  agoSec: '{{n}} detik lalu',
  agoMin: '{{n}} menit lalu',
  agoHour: '{{n}} jam lalu',
  agoDay: '{{n}} hari lalu',
};
