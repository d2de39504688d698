/**
 * Indonesian texts for a sign-in that is being completed or has failed, with a way back to the
 * sign-in page.
 */
export const oauthComplete = {
  loading: 'Sebentar, kamu sedang masuk…',
  error: 'Tidak berhasil masuk. Coba lagi dari halaman masuk.',
  toLogin: 'Ke halaman masuk',
};
