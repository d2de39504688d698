export const actions = {
  reauth: 'restarting this bot',
  errGagal: 'Failed to restart the bot',
  seedFailWarn:
    'The bot is active again, but its first order could not be placed yet: {{reason}} It will try again by itself; check its settings if this keeps happening.',
};
