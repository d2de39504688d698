export const actions = {
  reauth: 'mengaktifkan lagi bot ini',
  errGagal: 'Bot gagal diaktifkan lagi',
  seedFailWarn:
    'Bot aktif lagi, tapi order pertamanya belum bisa dipasang: {{reason}} Bot akan coba lagi otomatis; periksa setting kalau berulang.',
};
