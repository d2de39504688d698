/**
 * Indonesian texts for trying bots at real prices without touching the balance, with two tab
 * labels.
 */
export const lab = {
  title: 'Lab',
  subtitle: 'Coba bot di harga asli. Tidak ada yang menyentuh saldomu di sini.',
  tabPaper: 'Bot simulasi',
  tabBacktest: 'Riwayat',
};
