/**
 * Indonesian texts for actions on one bot. The reauth entries are lower-case phrases that fit
 * inside a sentence. stopCloseReset and stopClose both report a closed position, but after the
 * first the bot can be activated again, while after the second it is archived and can't be
 * resumed. The Short versions under manualBuy speak of selling, since a short is opened by
 * selling.
 */
export const actions = {
  reauth: {
    lifecycle: 'mengubah status bot ini',
    deleteBot: 'menghapus bot ini',
    manualBuy: 'beli manual',
    manualSell: 'jual manual',
  },
  toast: {
    lifecycle: {
      pause: 'Bot di-pause.',
      resume: 'Bot di-resume.',
      stopCloseReset: 'Posisi ditutup. Bot kembali ke kondisi deploy, aktifkan lagi lewat tombol Aktifkan.',
      stopClose: 'Bot di-stop dan posisi ditutup. Status bot sekarang ARCHIVED dan tidak bisa di-resume lagi.',
      error: 'Gagal {{action}} bot',
    },
    delete: {
      success: 'Bot dihapus. Order dibatalkan dan posisi ditutup.',
      error: 'Gagal menghapus bot',
    },
    manualBuy: {
      success: 'Manual buy tereksekusi.',
      successShort: 'Manual sell tereksekusi.',
      skipped: 'Pembelian dilewati. Cek rem risiko atau saldo di tab System logs.',
      skippedShort: 'Penjualan dilewati. Cek rem risiko atau saldo di tab System logs.',
      error: 'Manual buy gagal',
      errorShort: 'Manual sell gagal',
    },
  },
};
