export const common = {
  errBoundaryTitle: 'Terjadi error tak terduga',
  errBoundaryHint: 'Coba muat ulang halaman. Kalau berulang, lapor support dengan screenshot ini.',
  reloadPage: 'Muat ulang halaman',
  deviceLocalTime: 'jam lokal perangkat Anda',
  days: '{{n}} hari',
  hours: '{{n}}j',
  minutes: '{{n}}m',
};
