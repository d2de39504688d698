export const jedaBanner = {
  title: 'Semua bot sedang dijeda.',
  titleEmergency: 'Emergency stop sedang aktif.',
  body: 'Tidak ada entry baru sampai dilanjutkan.',
  cta: 'Lanjutkan',
  confirmTitle: 'Lanjutkan semua bot?',
  confirmBody: 'Bot boleh membuka posisi baru lagi.',
  confirmYes: 'Ya, lanjutkan',
};
