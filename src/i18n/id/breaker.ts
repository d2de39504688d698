/**
 * Indonesian texts for a bot's risk limits. maxDd measures the way back from the best point
 * against capital, so leverage counts: with all capital as margin at 5×, a 4% turn is 20%.
 * maxDdGrid counts a grid's loss since its last start, open positions included, and a pause
 * doesn't reset it. On a breach, closing ends the bot for good, pausing keeps take-profits active,
 * cancelling leaves the position to the user, and off just records. The daily loss restarts at
 * 00:00 UTC, and when a bot starts again after a stop or limit. Capital lock limits capital, not
 * losses.
 */
export const breaker = {
  titleRisk: 'Circuit breaker',
  intro: 'Bot berhenti otomatis saat limit risiko terlampaui.',
  introDdOff: 'Max drawdown stop mati, jadi bot tidak dijeda atau ditutup karenanya.',
  armedNone: 'Tidak ada rem aktif. Capital lock membatasi modal, bukan kerugian.',
  maxDdLabel: 'Max drawdown stop',
  maxDd:
    'Seberapa jauh harga boleh berbalik dari titik terbaik sebelum breaker bekerja. Diukur terhadap modal, jadi ikut leverage. Angka di bawah slider = Max DD minimum agar semua averaging sempat jalan di leverage ini kalau harga langsung berbalik.',
  maxDdGrid:
    'Kerugian maksimum grid sebelum breaker bekerja, dalam persen dari modalnya dan termasuk posisi terbuka. Dihitung sejak grid terakhir dimulai; kalau kamu menjeda lalu melanjutkannya, hitungannya berlanjut.',
  avgFull: 'semua averaging jalan',
  avgNeed: 'semua averaging ≥{{n}}%',
  avgNeedOver: 'semua averaging >{{n}}%',
  onBreach: 'Saat batas terlampaui',
  actionInfo: 'Fungsi tiap aksi',
  actionCloseLabel: 'Batalkan order dan tutup posisi',
  actionCloseDesc:
    'Membatalkan semua order bot dan menutup posisi di harga market. Bot dihentikan dan tidak bisa dilanjutkan.',
  actionPauseLabel: 'Jeda',
  actionPauseDesc:
    'Menghentikan order baru. Posisi yang ada ditahan dan take-profit tetap aktif, jadi exit yang menguntungkan tetap berjalan. Bisa dilanjutkan.',
  actionCancelLabel: 'Batalkan order saja',
  actionCancelDesc: 'Membatalkan semua order bot, tetapi posisi dibiarkan terbuka untuk kamu kelola. Bisa dilanjutkan.',
  actionOffLabel: 'Off',
  actionOffDesc:
    'Breaker tidak bertindak. Drawdown tetap diukur dan dicatat, tetapi bot tidak dijeda dan tidak ditutup sendiri saat batasnya terlampaui. Yang tersisa sebagai rem cuma stop loss dan batas rugi harian.',
  dailyLossLabel: 'Batas rugi harian',
  dailyLoss:
    'Kerugian maksimum bot dalam satu hari sebelum dijeda, dalam dolar atau persen dari modalnya. Hitungannya mulai lagi tiap 00:00 UTC, dan tiap kali bot dimulai lagi setelah berhenti atau kena limit.',
  mati: 'Tanpa',
  modeUsd: '$ absolut',
  equitySuffix: '% modal',
  fromDayStartEquity: 'dari modal bot',
  realizedLossPerDay: 'rugi per hari',
  capLockLabel: 'Capital lock (per bot)',
  capLock: 'Modal maksimum yang boleh dipegang bot ini. Tidak akan mengalokasikan melebihi plafon ini.',
  capLockCeiling: 'plafon per bot',
  percentBalance: '{{pct}}% saldo',
  percentOfBotBalance: '{{pct}}% dari saldo bot',
  worstCaseLoss: 'Kerugian terbesar saat proteksi pertama bekerja:',
};
