/**
 * Indonesian notes on a bot's structure: open to change before activation, locked and read-only
 * after deployment.
 */
export const botStruct = {
  editable: 'Bot belum diaktivasi. Range, grid count, dan preset masih bisa diubah.',
  frozen:
    'Struktur terkunci setelah deployment. Perubahan struktur memerlukan penghentian bot dan deployment ulang. Field di bawah bersifat read-only.',
};
