export const verifyEmail = {
  title: 'Verifikasi email',
  verifying: 'Memeriksa tautan…',
  success: 'Email kamu sudah terverifikasi. Sebentar lagi kamu ke halaman masuk.',
  error:
    'Email belum terverifikasi. Mungkin tautannya sudah dipakai atau kedaluwarsa. Kamu bisa minta tautan baru di Settings.',
  incomplete: 'Tautan ini tidak lengkap. Buka lagi dari email yang kami kirim.',
  notRedirected: 'Tidak pindah sendiri? Ke halaman masuk',
  toLogin: 'Ke halaman masuk',
};
