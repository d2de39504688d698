/** What all tabs of the card share. */
export const card = {
  cardAria: 'Posisi dan order',
  openChartTitle: 'Lihat chart {{pair}}',
  needApiKey: 'Hubungkan API key dulu untuk melihat posisi dan order.',
  openApiKeys: 'Hubungkan API key',
  unknownError: 'Penyebabnya tidak diketahui.',
};
