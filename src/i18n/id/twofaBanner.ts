/**
 * Indonesian texts urging the user to turn on two-step verification, now or later.
 */
export const twofaBanner = {
  title: 'Aktifkan verifikasi dua langkah',
  text: 'Layanan ini mewajibkannya untuk melindungi akun dan dana. Cukup aplikasi autentikator di ponsel.',
  later: 'Nanti',
  cta: 'Aktifkan sekarang',
};
