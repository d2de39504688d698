/**
 * Confirms DCA actions that spend real money or destroy records. Short bots have their own texts,
 * since "buy now" there opens or adds to a short, and activation must warn that losses grow as
 * price rises. Buying now bypasses the entry filter one time and does not switch it off.
 * {{amount}} has no currency sign here, so the caller formats it.
 */
export const confirm = {
  confirm: {
    upTo: 'hingga {{amount}}',
    buyNow: {
      title: 'Beli market sekarang?',
      titleShort: 'Jual market sekarang (buka short)?',
      warnFilter: 'Masuk langsung di market dan melewati filter tren kamu sekali ini.',
      warnFilterShort: 'Langsung buka/nambah posisi SHORT di harga market dan melewati filter entri kamu sekali ini.',
      label: 'Ya, beli sekarang',
      labelShort: 'Ya, jual sekarang',
    },
    sellNow: { field: 'Sell (buka short)' },
    activate: { title: 'Aktifkan DCA bot', label: 'Aktifkan' },
    delete: { title: 'Hapus DCA bot', statusSub: 'Status: {{status}}' },
    consequence: {
      activate: 'Bot akan mulai melakukan pembelian secara nyata sesuai schedule di exchange (bukan simulasi).',
      activateShort:
        'Bot akan mulai entry short secara nyata (order market SELL) sesuai schedule di exchange (bukan simulasi). Untung saat harga turun; rugi membesar saat harga naik.',
      delete: 'Record dihapus secara permanen. Tindakan ini tidak dapat dibatalkan.',
    },
  },
};
