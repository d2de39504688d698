/**
 * Indonesian results of actions. {{name}} follows “terhubung” without a space, so a name has to
 * bring its own, and an empty value still leaves a whole sentence.
 */
export const aksiHasil = {
  telegramTerhubung: 'Telegram terhubung{{name}}.',
  telegramBelumSinkron:
    'Telegram tersambung, tapi sinkron ke bot tertunda. Kalau bot belum merespons, lepas lalu hubungkan lagi.',
  digestTerkirim: 'Digest {{sym}} terkirim ({{n}} zona H1/H4)',
  digestGagal: 'Digest {{sym}} gagal terkirim — cek link Telegram/email kamu',
  signalDieksekusi: 'Signal dieksekusi',
  signalTersimpan: 'Pending signal tersimpan',
};
