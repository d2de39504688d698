/**
 * Indonesian texts for choosing a new password from an emailed link. A used or expired link and an
 * incomplete one have separate messages. The minimum of 8 characters stands in both `body` and
 * `tooShort`, so change them together.
 */
export const resetPassword = {
  title: 'Atur ulang kata sandi',
  body: 'Pilih kata sandi baru, minimal 8 karakter. Semua perangkat akan keluar.',
  newPh: 'Kata sandi baru',
  confirmPh: 'Ulangi kata sandi baru',
  submit: 'Simpan kata sandi',
  success: 'Kata sandi baru sudah berlaku. Sebentar lagi kamu ke halaman masuk.',
  invalidToken:
    'Mungkin tautannya sudah dipakai atau kedaluwarsa. Coba masuk dengan kata sandi baru, atau minta tautan baru di halaman masuk.',
  incomplete: 'Tautan ini tidak lengkap. Buka lagi dari email yang kami kirim.',
  mismatch: 'Kedua kata sandi tidak sama. Ketik ulang.',
  tooShort: 'Minimal 8 karakter.',
  toLogin: 'Ke halaman masuk',
};
