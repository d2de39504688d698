/**
 * Exchange health texts. The footnote defines Degraded as slow or sometimes failing and Drift as a
 * changed response shape; its bold tags need markup rendering.
 */
export const exchHealthLane = {
  loading: 'Memuat kondisi bursa…',
  loadError: 'Kondisi bursa gagal dimuat.',
  probeInterval: 'diperiksa berkala',
  emptyState: 'Belum ada bursa yang diperiksa.',
  lastUpdate: 'Diperbarui {{time}}',
  neverProbed: 'Belum pernah diperiksa',
  usersReady: 'user siap',
  footNote: '<b>Degraded</b> berarti lambat atau kadang gagal, <b>Drift</b> berarti jawaban bursa berubah bentuk.',
};
