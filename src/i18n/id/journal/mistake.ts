/**
 * Names for trading mistakes; the keys identify them, so wording can change without touching the
 * keys.
 */
export const mistake = {
  mistake: {
    fomo: 'FOMO',
    oversize: 'Terlalu besar',
    earlyExit: 'Keluar terlalu cepat',
    noStop: 'Tanpa stop',
    revenge: 'Balas dendam',
    chased: 'Mengejar harga',
    againstTrend: 'Melawan tren',
    ignoredNews: 'Abaikan berita',
  },
};
