/**
 * Indonesian texts for the state of the account connection, as short labels and fuller titles. The
 * connected state has a title but no label of its own.
 */
export const wsStatus = {
  labelConnecting: 'Menghubungkan',
  labelReauth: 'Masuk lagi',
  labelReconnecting: 'Menyambung lagi',
  titleConnected: 'Koneksi akun aktif',
  titleConnecting: 'Menghubungkan ke akun',
  titleReauth: 'Sesi ditolak, silakan masuk lagi',
  titleReconnecting: 'Koneksi terputus, menyambung lagi',
  diagAttempt: 'percobaan {{n}}',
  ariaBadge: 'Koneksi: {{state}}',
};
