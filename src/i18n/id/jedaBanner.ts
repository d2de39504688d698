/**
 * Banner for halted trading; an emergency stop gets its own title.
 */
export const jedaBanner = {
  title: 'Trading sedang dijeda.',
  titleEmergency: 'Emergency stop sedang aktif.',
  body: 'Tidak ada entry baru sampai dilanjutkan. Bot grid dan DCA tetap jalan.',
  cta: 'Lanjutkan',
};
