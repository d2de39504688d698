/** Common trading mistakes: the service's id, and the key of the text. */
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
