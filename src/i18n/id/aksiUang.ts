/**
 * Indonesian texts for what came of orders and of closing positions. closeSedangDiproses says that
 * the exchange is still working and forbids a second try, while closeGagal says that the position
 * is still open and asks for one, so the two must not be mixed up. After a lost connection the
 * order may still have arrived, so the user is sent to check first. orderGagalPrefix ends in a
 * space because a reason follows it.
 */
export const aksiUang = {
  orderDibatalkan: 'Order dibatalkan',
  orderKeburuDitembak: 'Belum bisa dibatalkan: bot keburu mengeksekusi limit ini barusan. Cek Posisi kamu.',
  orderBatalTidakPasti:
    'Bot tidak bisa memastikan order ini batal. Cek daftar order terbuka di exchange, dan batalkan langsung dari sana kalau masih ada.',
  reauthBatalkanOrder: 'batalkan order',
  gagalBatalkanOrder: 'Gagal membatalkan order',
  posisiDiClose: 'Posisi ditutup',
  closeSedangDiproses:
    'Exchange masih memproses penutupan posisi ini, biasanya 10 sampai 15 detik. Tunggu sampai selesai dan JANGAN tutup ulang.',
  closeGagal: 'GAGAL MENUTUP. Posisi Anda MASIH TERBUKA. Tutup sekali lagi.',
  closeDitolak: 'GAGAL MENUTUP. Posisi Anda MASIH TERBUKA. {{reason}}',
  closeSuksesTelat: 'Posisi berhasil ditutup. Konfirmasi dari exchange datang terlambat.',
  posisiSudahTidakAda: 'Posisi sudah tidak ada di exchange. List akan refresh.',
  reauthAksiPosisi: 'aksi posisi ini',
  reauthPasangOrder: 'pasang order',
  koneksiPutusSaatOrder:
    'Koneksi terputus saat menunggu jawaban order. Order MUNGKIN tetap terkirim. Periksa Posisi, Order terbuka, dan Sinyal menunggu dulu sebelum mencoba lagi.',
  orderGagalPrefix: 'ORDER GAGAL. ',
  orderGagalFallback: 'coba lagi.',
};
