/**
 * Three introductory slides and their buttons. Keys such as 's1.judul' are flat strings that
 * contain a dot, not nested objects, hence the quotes. The slides share the judul and isi
 * suffixes; s2 and s3 add captions of their own, for the permission card and the risk brake.
 */
export const intro = {
  lewati: 'Lewati',
  lanjut: 'Lanjut',
  daftar: 'Buka akun gratis',
  masuk: 'Saya sudah punya akun',
  's1.judul': 'Analisa, eksekusi, bot, dan jurnal. Satu akun.',
  's1.isi': 'Deteksi zona di chart, order dari genggaman, bot Grid dan DCA, semua tercatat otomatis.',
  's2.kartu': 'Izin API key Anda',
  's2.judul': 'Dana Anda tetap di akun bursa Anda.',
  's2.isi':
    'Terhubung lewat API key milik Anda sendiri, izin trade-only tanpa withdraw. Kami tidak pernah bisa memindahkan dana Anda.',
  's3.rem': 'Batas kerugian: aktif',
  's3.hp': 'perangkat mati',
  's3.judul': 'Rem risiko berjalan di server, bukan di HP Anda.',
  's3.isi': 'Batas kerugian yang Anda pasang tetap bekerja walau aplikasi ditutup atau perangkat mati.',
};
