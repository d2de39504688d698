/**
 * Shared error, reload and duration texts. Hours and minutes are compact, days are spelled out: "2
 * hari", "3j", "5m".
 */
export const common = {
  errBoundaryTitle: 'Terjadi error tak terduga',
  errBoundaryHint: 'Coba muat ulang halaman. Kalau berulang, lapor support dengan screenshot ini.',
  reloadPage: 'Muat ulang halaman',
  deviceLocalTime: 'zona waktumu di Settings',
  days: '{{n}} hari',
  hours: '{{n}}j',
  minutes: '{{n}}m',
};
