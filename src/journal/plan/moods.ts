/** Moods that the service knows, each with its tone. */
export const MOODS = [
  {
    field: 'mood_pre',
    texts: 'moodPre',
    moods: [
      ['rested', 'bull'],
      ['prepared', 'bull'],
      ['distracted', 'warn'],
    ],
  },
  {
    field: 'mood_intra',
    texts: 'moodIntra',
    moods: [
      ['disciplined', 'bull'],
      ['impulsive', 'warn'],
      ['fomo', 'warn'],
    ],
  },
  {
    field: 'mood_post',
    texts: 'moodPost',
    moods: [
      ['revenge', 'bear'],
      ['overconfident', 'bear'],
    ],
  },
] as const;
