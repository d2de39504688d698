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
      help: 'Cabut SEMUA sesi, termasuk perangkat ini. Token lama langsung ditolak saat diperbarui, jadi semua perangkat keluar.',
      cta: 'Logout',
      count: 'Logout semua ({{count}} sesi)',
      busy: 'Mengeluarkan…',
    },
  },
};
