/**
 * Moods during a trade; fomo is spelled out here but abbreviated among the mistakes.
 */
export const moodIntra = {
  moodIntra: {
    disciplined: 'Disiplin',
    impulsive: 'Impulsif',
    fomo: 'Takut ketinggalan',
  },
};
