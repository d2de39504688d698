/**
 * Indonesian texts for asking for the password or a second factor before an action named by
 * `{{what}}`. `globalDesc` tells the user to repeat the action after signing in, while
 * `globalDescAwaited` promises that it continues by itself. Choose between them by what the caller
 * really does, or the user waits for nothing.
 */
export const reauthModal = {
  relogin: 'Masuk lagi',
  descDefault: 'Sudah lama sejak terakhir masuk. Masukkan kata sandi untuk melanjutkan.',
  passwordPlaceholder: 'Kata sandi akun ini',
  verifying: 'Memeriksa…',
  passwordRequired: 'Isi kata sandi dulu.',
  wrongPassword: 'Kata sandi salah. Coba lagi.',
  totpError:
    'Akun ini memakai verifikasi dua langkah. Masukkan kode dari aplikasi autentikator kamu, atau salah satu recovery code.',
  loginFailed: 'Belum berhasil masuk. Periksa koneksi, lalu coba lagi.',
  whatDefault: 'aksi ini',
  globalTitle: 'Masuk lagi untuk melanjutkan',
  globalDesc: 'Perlu kata sandi untuk: {{what}}. Setelah masuk, ulangi aksinya.',
  globalDescAwaited: 'Perlu kata sandi untuk: {{what}}. Setelah masuk, aksinya lanjut sendiri.',
  twofaTitle: 'Aktifkan verifikasi dua langkah',
  twofaDesc: 'Perlu verifikasi dua langkah untuk: {{what}}. Aktifkan dulu di Settings.',
  later: 'Nanti',
  setupTwofaNow: 'Aktifkan sekarang',
};
