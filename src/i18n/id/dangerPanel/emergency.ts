/** The emergency stop, wherever it is offered. */
export const emergency = {
  emergencyModalTitle: '⚠ Emergency Close · Posisi AUTO',
  emergencyModalConfirmIdle: 'Ya, emergency close',
  emergencyNoPositions: 'AUTO dijeda. Tidak ada posisi terbuka untuk ditutup.',
  emergencyClosedCount: 'AUTO dijeda. Menutup {{count}} posisi',
  emergencyFailedSuffix: ' · {{count}} gagal ({{detail}})',
};
