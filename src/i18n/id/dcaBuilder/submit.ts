/**
 * Save and backtest messages. A leverage edit applies from the next position; an open one keeps
 * its old leverage.
 */
export const submit = {
  reauthDeploy: 'menyimpan DCA bot',
  deployFailed: 'DCA bot gagal disimpan',
  editLevNextDeal: 'Leverage baru berlaku mulai posisi berikutnya; posisi yang terbuka tetap memakai yang lama.',
  backtestFailed: 'Backtest gagal dijalankan',
};
