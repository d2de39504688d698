/**
 * Indonesian labels for capital in main and bot accounts, with a total for each group and a
 * `{{date}}` for the day the measuring began.
 */
export const portfolio = {
  portfolio: {
    title: 'Modal',
    sub: 'Diukur sejak {{date}}',
    mainRow: 'Akun utama',
    botRow: 'Akun bot',
    botRowTip: 'Modal akun bot ini belum dicatat',
    totalBot: 'Semua akun bot',
    totalManual: 'Semua akun utama',
    totalClickHint: 'Tampilkan bagian akun utama dan bot',
  },
};
