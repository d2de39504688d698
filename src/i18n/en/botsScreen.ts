/**
 * Holds the way back to the bot list and the waiting notice. The reason is followed directly by a
 * new sentence, so it must bring its own full stop.
 */
export const botsScreen = {
  backToHub: 'Back to all bots',
  startsLater:
    'The bot is waiting, because it can’t open a position yet: {{reason}} It continues by itself; check its settings if this keeps happening.',
};
