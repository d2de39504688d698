/** Texts that all tabs of the card share. */
export const card = {
  cardAria: 'Posisi dan order',
  openChartTitle: 'Lihat chart {{pair}}',
  realDuringReplay: 'Ini posisi dan order aslimu, seperti keadaannya sekarang. Trade latihan ada di panel latihan.',
  needApiKey: 'Hubungkan API key dulu untuk melihat posisi dan order.',
  openApiKeys: 'Hubungkan API key',
  unknownError: 'Penyebabnya tidak diketahui.',
};
