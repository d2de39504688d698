/**
 * Names chart lines; with "Masuk" as {{line}}, garisBaru reads "Masuk baru".
 */
export const lines = {
  garisMasuk: 'Masuk',
  garisBaru: '{{line}} baru',
  hapusGarisPreview: 'Hapus garis {{line}}',
};
