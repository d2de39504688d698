export const confirmDanger = {
  cancel: 'Batal',
  closeAria: 'Tutup tanpa melanjutkan',
  tokenPrompt: 'Ketik {{token}} untuk melanjutkan',
};
