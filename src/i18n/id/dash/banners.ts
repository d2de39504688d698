/**
 * Warns of bots stopped by risk brakes and of an approaching news pause.
 */
export const banners = {
  rem: {
    title: '{{count}} bot berhenti kena rem risiko',
    sisa: '{{count}} bot lainnya',
    cta: 'Periksa →',
  },
  newsPausingSoon: 'AUTO akan pause sebentar lagi',
  newsNow: 'sekarang',
};
