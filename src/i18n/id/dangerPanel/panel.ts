/**
 * Explains two ways to halt trading and how they differ. Pause stops new positions, pulls resting
 * limits off the exchange and leaves open positions alone; resume lets new positions open again
 * and re-places those limits on the next sweep. Emergency close first closes AUTO positions at
 * market price, then pauses the scanner and new manual orders, sparing manual, grid and DCA
 * positions. The scope of a pause is spelled out in the field help and in both modals, so a change
 * in behaviour has to be reflected in each. {{word}} must match the word the confirmation accepts.
 */
export const panel = {
  pageTitle: 'Danger Zone',
  pageDesc: 'Aksi yang berdampak permanen. Pikirkan kembali sebelum melanjutkan.',

  pauseCardTitle: 'Pause all trading',
  pauseCardSub: 'Sementara. Dapat di-resume kapan saja.',
  pauseFieldLabel: 'Pause trading & cancel open orders',
  pauseFieldHelp:
    'Semua pembukaan posisi baru berhenti: scan AUTO, zona dan limit yang menunggu, serta order manual baru. Limit yang nangkring di exchange ditarik dan dipasang lagi saat Resume. Posisi terbuka TIDAK ditutup. Bot grid dan DCA tetap jalan.',
  pauseBtnIdle: 'Pause all',
  pauseBtnPending: 'Menjeda…',
  pauseStateAktif: 'Jeda sedang aktif.',
  resumeBtnIdle: 'Resume',
  resumeBtnPending: 'Melanjutkan…',
  pauseModalTitle: 'Konfirmasi Pause All',
  pauseModalBody:
    'Bot berhenti membuka posisi baru untuk akun Anda: scan AUTO, zona dan limit yang menunggu, serta order manual baru. Limit yang nangkring di exchange ditarik dan dipasang lagi saat Resume. Posisi terbuka TETAP terbuka dan tidak disentuh.',
  pauseModalConfirmIdle: 'Ya, pause all',
  pauseDefaultOk: 'Jeda aktif: bot berhenti membuka posisi baru.',
  resumeModalTitle: 'Lanjutkan trading?',
  resumeModalBody:
    'Bot kembali membuka posisi baru: scan AUTO, zona dan limit yang menunggu, serta order manual. Limit yang tadi ditarik dipasang lagi di sapuan berikutnya.',
  resumeModalConfirm: 'Ya, lanjutkan',
  resumeDefaultOk: 'Jeda dicabut. Bot kembali membuka posisi baru.',

  permanentActionsTitle: 'Aksi permanen',
  permanentActionsSub: 'Tidak dapat dibatalkan',
  emergencyFieldLabel: 'Emergency close',
  emergencyFieldHelp:
    'Menutup posisi scanner AUTO di harga pasar, lalu menjeda scanner dan order manual baru. Posisi manual, grid, dan DCA tidak terpengaruh. Kamu mengonfirmasi dengan mengetik {{word}}.',
  emergencyBtnIdle: 'Emergency close posisi AUTO',
  emergencyBtnPending: 'Menghentikan darurat…',
};
