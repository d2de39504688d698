/**
 * Describes DCA presets and entry rules. The custom preset drops preset caps, yet absolute limits
 * still hold.
 */
export const presets = {
  presetCustomDesc: 'Tanpa atap. Atur averaging order, martingale, TP sendiri sampai batas absolut.',
  presetNoFilter: 'Tanpa filter',
  presetRuleRsi: 'Beli pas ga lagi panas (RSI)',
  presetRuleEma: 'Harga di bawah rata-rata (EMA)',
};
