export const botsScreen = {
  backToHub: 'Back to all bots',
  startsLater:
    'The bot waits, because it can’t open a position yet: {{reason}} It goes on by itself; check its settings if this keeps happening.',
};
