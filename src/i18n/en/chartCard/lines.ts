export const lines = {
  garisMasuk: 'Entry',
  hapusGarisPreview: 'Remove the {{line}} line',
};
