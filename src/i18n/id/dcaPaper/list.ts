/**
 * List texts for simulated bots. The disclaimer says real bots earn less because of slippage, thin
 * books and rejected orders. If the engine halts, bots continue once it returns, and deleting a
 * bot leaves its results in the history.
 */
export const list = {
  newBot: 'Bot simulasi baru',
  disclaimer:
    'Eksekusinya disimulasikan. Bot asli kena slippage, order book tipis, dan order yang ditolak, jadi hasilnya lebih rendah.',
  engineInactive: 'Simulasi sedang berhenti. Botmu lanjut begitu simulasi kembali.',
  loading: 'Memuat bot simulasi',
  loadError: 'Bot simulasimu gagal dimuat.',
  empty: 'Belum ada bot simulasi. Coba satu: gratis.',
  simTag: 'SIMULASI',
  startEquity: 'Saldo awal',
  realized: 'Terealisasi',
  funding: 'Funding',
  actionPause: 'Jeda',
  actionResume: 'Lanjutkan',
  actionStop: 'Stop',
  confirmDelete: 'Bot simulasi dihapus permanen. Hasilnya tetap ada di riwayat.',
};
