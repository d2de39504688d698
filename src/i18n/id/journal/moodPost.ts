/**
 * Moods after a trade, such as wanting revenge or being overconfident.
 */
export const moodPost = {
  moodPost: {
    revenge: 'Ingin balas dendam',
    overconfident: 'Terlalu percaya diri',
  },
};
