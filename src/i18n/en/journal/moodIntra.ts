/**
 * Names moods during a trade; fomo is spelled out here but abbreviated among the mistakes.
 */
export const moodIntra = {
  moodIntra: {
    disciplined: 'Disciplined',
    impulsive: 'Impulsive',
    fomo: 'Fear of missing out',
  },
};
