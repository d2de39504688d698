export const botsScreen = {
  backToHub: 'Back to all bots',
};
