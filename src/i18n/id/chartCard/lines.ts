export const lines = {
  garisMasuk: 'Masuk',
  hapusGarisPreview: 'Hapus garis {{line}}',
};
