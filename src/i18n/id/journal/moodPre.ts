/**
 * Moods before a trade: rested, prepared or distracted.
 */
export const moodPre = {
  moodPre: {
    rested: 'Segar',
    prepared: 'Siap',
    distracted: 'Terganggu',
  },
};
