/** The states of bots, in lists and on the dashboard. */
export const botStates = {
  botFilter: {
    all: 'Semua',
  },
  botState: {
    pending: 'Perlu diaktifkan',
    pendingTip: 'Belum trading, aktifkan dulu',
    aktif: 'Aktif',
    aktifTip: 'Sedang jalan: memegang posisi atau siap membukanya',
    armed: 'Menunggu entri',
    armedTip: 'Mulai trading begitu harga mencapai harga pemicunya',
    filter: 'Menunggu filter',
    filterTip: 'Filter aktif, menunggu sinyalnya lolos',
    margin: 'Margin penuh',
    marginTip: 'Belum bisa masuk: margin akun dipakai bot lain',
    jeda: 'Jeda',
    jedaTip: 'Bot dijeda',
  },
};
