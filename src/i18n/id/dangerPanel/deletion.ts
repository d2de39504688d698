/**
 * Words account deletion as a request that can be withdrawn, not an instant wipe. Positions,
 * orders and bots must be ended first; confirming then revokes API keys and ends sessions at once,
 * while data goes within 30 days. Cancelling keeps the account but does not bring keys back. The
 * 30 days stand in two texts, which must change together.
 */
export const deletion = {
  hapusAkunLabel: 'Akun kamu dan datanya',
  hapusAkunHelp: 'Tutup dulu semua posisi, batalkan order, dan hentikan bot.',
  hapusAkunBtn: 'Hapus akun',
  hapusAkunBtnPending: 'Meminta…',
  hapusAkunModalTitle: 'Hapus akun ini?',
  hapusAkunModalC1: 'Semua API key bursa langsung dicabut. Kalau berubah pikiran, key harus dipasang lagi.',
  hapusAkunModalC2: 'Semua sesi masuk diakhiri. Bot, alert, dan watchlist berhenti.',
  hapusAkunModalC3:
    'Data akun dihapus permanen dalam 30 hari. Sampai saat itu, permintaan ini bisa dibatalkan dari panel ini.',
  hapusAkunModalConfirm: 'Ya, hapus akun saya',
  hapusAkunTerhalang: 'Belum bisa: masih ada yang hidup.',
  hapusAkunSukses: 'Permintaan diterima. API key dicabut dan sesi diakhiri. Sebentar lagi kamu dikeluarkan.',
  hapusAkunDiminta: 'Penghapusan akun diminta pada {{tanggal}}. Data diproses dalam 30 hari.',
  hapusAkunBatalBtn: 'Batalkan penghapusan',
  hapusAkunBatalSukses: 'Penghapusan dibatalkan. Akun kamu tetap ada.',
  hapusAkunCekGagal: 'Status hapus akun tidak terbaca.',
};
