/**
 * Words a confirmation that needs typed input. {{token}} has to be the exact word the dialog
 * accepts, or the user cannot proceed.
 */
export const confirmDanger = {
  cancel: 'Batal',
  closeAria: 'Tutup tanpa melanjutkan',
  tokenPrompt: 'Ketik {{token}} untuk melanjutkan',
  fieldScope: 'Yang ditutup',
  scopeAutoOnly: 'Hanya posisi AUTO',
  fieldOpenAuto: 'Posisi AUTO terbuka',
  fieldToClose: 'Pair',
  fieldExposure: 'Nilai posisi',
};
