export const exchHealthLane = {
  loading: 'Memuat kondisi exchange…',
  loadError: 'Kondisi exchange gagal dimuat.',
  probeInterval: 'diperiksa berkala',
  emptyState: 'Belum ada exchange yang diperiksa.',
  lastUpdate: 'Diperbarui {{time}}',
  neverProbed: 'Belum pernah diperiksa',
  usersReady: 'user siap',
  footNote: '<b>Degraded</b> berarti lambat atau kadang gagal, <b>Drift</b> berarti jawaban exchange berubah bentuk.',
};
