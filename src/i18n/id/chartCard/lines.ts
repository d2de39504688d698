export const lines = {
  hapusGarisPreview: 'Hapus garis {{line}}',
};
