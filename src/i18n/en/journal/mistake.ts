/**
 * Names the trading mistakes that can be noted. The keys identify the mistakes, so a new wording
 * belongs in the values.
 */
export const mistake = {
  mistake: {
    fomo: 'FOMO',
    oversize: 'Too large',
    earlyExit: 'Left early',
    noStop: 'No stop',
    revenge: 'Revenge',
    chased: 'Chased',
    againstTrend: 'Against the trend',
    ignoredNews: 'Ignored news',
  },
};
