export const lines = {
  hapusGarisPreview: 'Remove the {{line}} line',
};
