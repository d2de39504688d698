/**
 * Headings and tooltips for journal cards. Equity change is measured against the start of the
 * period, or against the user's restart if that came later, and leaves out deposits and
 * withdrawals. The intraday curve is something else: it adds up the day's results, one close after
 * another. The three-angle captions differ in whether they are limited to this year.
 */
export const card = {
  card: {
    equityDelta24h: 'Perubahan ekuitas, hari',
    equityChangeWeekly: 'Perubahan ekuitas, minggu',
    equityChangeMonthly: 'Perubahan ekuitas, bulan',
    equityChangeYearly: 'Perubahan ekuitas, tahun',
    equityChangeAllTime: 'Perubahan ekuitas, sejak awal',
    equityDeltaAttribTip:
      'Selisih nilai semua akunmu dibanding awal periode atau, kalau lebih baru, saat kamu mulai ulang. Setoran dan penarikan tidak ikut dihitung.',
    equity24hError: 'Gagal memuat perubahan ekuitas.',
    equityCurvePerTrade: 'Ekuitas per trade',
    equityIntradayTip: 'Jumlah hasil hari itu, satu demi satu penutupan.',
    pnlBreakdown: 'Asal PnL',
    colSource: 'Sumber',
    threeAngles: 'per sumber, cara buka, dan setup',
    threeAnglesYtd: 'tahun ini, per sumber, cara buka, dan setup',
    hourHeatmap: 'Per jam',
    localTime: 'menurut zona waktumu',
    noSetup: 'Tanpa setup',
    closeReason: 'Alasan penutupan',
    exitBreakdown: 'semua penutupan',
  },
};
