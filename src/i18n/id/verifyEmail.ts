/**
 * Indonesian texts for checking an email verification link, from waiting to success or failure.
 * `notRedirected` is the manual way on for a user who is not moved to the sign-in page.
 */
export const verifyEmail = {
  title: 'Verifikasi email',
  verifying: 'Memeriksa tautan…',
  success: 'Email kamu sudah terverifikasi. Sebentar lagi kamu ke halaman masuk.',
  error:
    'Mungkin tautannya sudah dipakai atau kedaluwarsa. Di Settings terlihat apakah email kamu sudah terverifikasi, dan tautan baru bisa diminta.',
  incomplete: 'Tautan ini tidak lengkap. Buka lagi dari email yang kami kirim.',
  notRedirected: 'Tidak pindah sendiri? Ke halaman masuk',
  toLogin: 'Ke halaman masuk',
};
