/**
 * Names range presets by width; k is the factor applied to the ATR, so a larger k means a wider
 * range.
 */
export const presets = {
  presetRangeWide: 'ATR×{{k}} · wide',
  presetRangeMedium: 'ATR×{{k}} · medium',
  presetRangeNarrow: 'ATR×{{k}} · narrow',
  presetCustomDesc: 'Set up by hand.',
};
