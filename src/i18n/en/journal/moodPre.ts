/**
 * Names moods before a trade, kept apart from those during and after it.
 */
export const moodPre = {
  moodPre: {
    rested: 'Rested',
    prepared: 'Prepared',
    distracted: 'Distracted',
  },
};
