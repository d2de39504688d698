/**
 * Names moods after a trade; revenge here is a feeling, while the mistake of that name is an act.
 */
export const moodPost = {
  moodPost: {
    revenge: 'Out for revenge',
    overconfident: 'Overconfident',
  },
};
