/**
 * Alert editing texts. Saving can make zones that already fired fire again, and typed keywords
 * replace the current ones instead of extending them.
 */
export const editAlert = {
  title: 'Ubah alert',
  enabledLabel: 'Aktif',
  symbol: 'Pair',
  zoneResetWarning: '⚠ Setelah diubah, zona yang sudah pernah berbunyi bisa berbunyi lagi.',
  keywordsHint: 'Sekarang: {{now}}. Yang kamu ketik akan menggantikannya.',
  saveChanges: 'Simpan perubahan',
};
