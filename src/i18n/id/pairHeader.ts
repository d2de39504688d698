/**
 * Indonesian labels for a pair's market figures. `nowHint` tells the current price apart from a
 * replay price, and `openInterest` names its unit through `{{base}}`.
 */
export const pairHeader = {
  now: 'sekarang',
  nowHint: 'Harga sekarang, bukan harga replay',
  aria: 'Angka pasar {{pair}}',
  lastPrice: 'harga terakhir',
  indexPrice: 'Indeks',
  markPrice: 'Mark',
  change24h: 'Perubahan 24j',
  high24h: 'Tertinggi 24j',
  low24h: 'Terendah 24j',
  turnover24h: 'Volume 24j',
  openInterest: 'Open interest, {{base}}',
  fundingCountdown: 'Funding / hitung mundur',
};
