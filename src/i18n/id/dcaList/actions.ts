/**
 * Reauthentication and failure texts for DCA bots. The Short variants exist because the same "buy
 * now" action sells on a short bot. A skipped order is not a failure: a risk brake or the balance
 * held it back.
 */
export const actions = {
  reauth: {
    activateBot: 'mengaktifkan DCA bot',
    manageBot: 'mengelola DCA bot',
  },
  error: {
    activate: 'Aktivasi DCA bot gagal',
    action: 'Aksi DCA bot gagal',
  },
  buyNow: {
    error: 'Buy now gagal',
    errorShort: 'Sell now gagal',
    skipped: 'Pembelian dilewati. Cek rem risiko atau saldo di tab System logs.',
    skippedShort: 'Penjualan dilewati. Cek rem risiko atau saldo di tab System logs.',
  },
};
