/**
 * Indonesian texts for confirming actions on a bot, with what follows from each. resumeStopped
 * places real orders again: a long bot sells what it holds and buys at empty levels, a short one
 * does the reverse. stopSell closes at market without waiting for the take profit, or just resets
 * a bot that holds nothing; the bot can be activated again, with its card statistics from zero and
 * its history kept. delete is permanent, though the history stays in Journal for 30 days. sellNow
 * opens or adds to a short and skips the entry filters this once.
 */
export const confirm = {
  confirm: {
    field: {
      maxLossDaily: 'Max loss/hari',
      direction: 'Arah',
    },
    resumeStopped: {
      title: 'Resume dari STOPPED',
      consequence:
        'Bot memasang ULANG order: exit SELL inventory yang masih dipegang dan BUY di level kosong (order REAL di exchange).',
      consequenceShort:
        'Bot memasang ULANG order: exit BUY-back untuk posisi short yang masih dipegang dan SELL di level kosong (order REAL di exchange).',
      confirmLabel: 'Resume',
    },
    stopClose: {
      title: 'Stop & Close',
      consequence: {
        cancel: 'Cancel semua pending order.',
        closeMarket: 'Close semua posisi/inventory secara MARKET saat ini juga (harga pasar).',
      },
    },
    stopSell: {
      title: 'Stop & Jual',
      consequence: {
        flatReset: 'Tidak ada posisi terbuka; bot hanya di-reset ke kondisi awal deploy.',
        sellMarket: 'Posisi ditutup di harga market SEKARANG, tidak menunggu take profit.',
        backToDeploy: 'Bot kembali ke kondisi awal deploy. Aktifkan lagi kapan saja lewat tombol Aktifkan.',
        statsReset:
          'Statistik kartu mulai dari nol saat diaktifkan lagi. Riwayat transaksi tetap tersimpan di journal.',
      },
    },
    delete: {
      title: 'Hapus bot',
      statusSub: 'Status: {{status}}',
      confirmLabel: 'Hapus',
      consequence: {
        active: 'Pending order akan di-cancel dan posisi/inventory yang tersisa ditutup secara market saat ini juga.',
        permanent:
          'Data bot dihapus permanen (riwayat di Journal tersimpan 30 hari). Tindakan ini tidak dapat dibatalkan.',
      },
    },
    sellNow: {
      title: 'Jual market sekarang (buka short)?',
      field: 'Sell (buka short)',
      consequence:
        'Langsung eksekusi market SELL {{amount}} sekarang, membuka atau menambah posisi SHORT. Melewati filter entri sekali ini.',
    },
  },
};
