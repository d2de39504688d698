/**
 * Indonesian texts for the devices that are signed in. One session can be revoked alone, while
 * logoutAll also signs out the device in use. {{count}} is the number of sessions, as in “Logout
 * semua (3 sesi)”.
 */
export const sessions = {
  deviceUnknown: 'Perangkat tak dikenal',
  sessions: {
    title: 'Perangkat yang sedang masuk',
    col: { device: 'Perangkat', ip: 'Alamat IP', lastActive: 'Terakhir aktif' },
    loading: 'Memuat sesi…',
    error: 'Gagal memuat sesi. Muat ulang halaman.',
    empty: 'Tidak ada sesi.',
    thisDevice: 'Perangkat ini',
    revoke: { cta: 'Cabut', busy: 'Mencabut…' },
    logoutAll: {
      label: 'Semua perangkat',
      help: 'Mengeluarkan semua perangkat, termasuk yang ini.',
      cta: 'Logout',
      count: 'Logout semua ({{count}} sesi)',
      busy: 'Mengeluarkan…',
    },
  },
};
