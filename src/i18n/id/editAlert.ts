export const editAlert = {
  title: 'Edit alert',
  enabledLabel: 'Aktif',
  symbol: 'Pair',
  zoneResetWarning:
    '⚠ Mengedit zone akan mereset tracked_zones. Riwayat dedupe zona hilang sehingga zona lama dapat memicu ulang.',
  keywordsHint: 'Sekarang: {{now}}. Yang kamu ketik akan menggantikannya.',
  saveChanges: 'Simpan perubahan',
  saving: 'Menyimpan…',
};
