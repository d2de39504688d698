/**
 * Indonesian texts for one supply or demand zone: its figures, its loading states and the buttons
 * to watch it or copy it into the order panel. `distanceAway` adds the percent sign itself, so
 * `{{pct}}` must be a bare number. Broadcast zones have their own narrative; both narratives
 * advise waiting for a reaction.
 */
export const zoneDetail = {
  detected: 'Zona terdeteksi',
  closeEsc: 'Tutup (Esc)',
  loading: 'Memuat zona…',
  errorLoad: 'Zona gagal dimuat.',
  retry: 'Coba lagi',
  zoneDataUnavailable: 'Zona ini sudah tidak ada di chart.',

  tfLabel: 'TF {{tf}}',
  broadcast: 'Broadcast',
  dirDemand: 'Demand: pembeli diperkirakan masuk',
  dirSupply: 'Supply: penjual diperkirakan masuk',
  metaZone: 'Zona',
  metaNow: 'Harga sekarang',
  metaDistance: 'Jarak',
  metaScore: 'Skor',
  inside: 'Di dalam zona',
  distanceAway: '{{arrow}} {{pct}}%',

  narrativeBroadcast: 'Zona ini juga dikirim ke semua trader. Tunggu reaksi harga di dalamnya sebelum masuk.',
  narrativeDefault: 'Harga pernah meninggalkan zona ini dengan cepat. Tunggu reaksinya sebelum masuk.',
  subActive: 'Sedang dipantau',

  btnWatchZone: 'Pantau zona',
  btnWatchZoneAlready: 'Sudah dipantau',
  titleWatchZone: 'Beri tahu saya saat harga mendekati zona ini',
  btnSaveToZona: 'Isi form zona',
  titleSaveToZona: 'Isi zona ini ke panel order',
};
