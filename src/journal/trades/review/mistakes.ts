/** What traders do wrong again and again, as the service calls it, with the keys of their texts. */
export const MISTAKES = [
  ['fomo', 'fomo'],
  ['oversize', 'oversize'],
  ['early_exit', 'earlyExit'],
  ['no_stop', 'noStop'],
  ['revenge', 'revenge'],
  ['chased', 'chased'],
  ['against_trend', 'againstTrend'],
  ['ignored_news', 'ignoredNews'],
] as const;
