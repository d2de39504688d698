/**
 * Describes the presets and their entry filters in words a beginner can follow, with the indicator
 * in brackets. Custom still has absolute limits.
 */
export const presets = {
  presetCustomDesc: 'No ceiling. Set averaging orders, martingale and take profit yourself, up to the absolute limits.',
  presetNoFilter: 'No filter',
  presetRuleRsi: 'Buys while it is not overheated (RSI)',
  presetRuleEma: 'Price below its average (EMA)',
};
