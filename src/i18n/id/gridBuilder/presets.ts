/**
 * Range presets as ATR multiples; k = 2 in the wide one reads "ATR×2 · lebar".
 */
export const presets = {
  presetRangeWide: 'ATR×{{k}} · lebar',
  presetRangeMedium: 'ATR×{{k}} · medium',
  presetRangeNarrow: 'ATR×{{k}} · sempit',
  presetCustomDesc: 'Konfigurasi manual.',
};
