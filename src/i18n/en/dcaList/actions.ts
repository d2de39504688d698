export const actions = {
  reauth: {
    activateBot: 'activating the DCA bot',
    manageBot: 'managing the DCA bot',
  },
  error: {
    activate: 'Failed to activate the DCA bot',
    action: 'Failed to change the DCA bot',
  },
  buyNow: {
    error: 'Failed to buy now',
    errorShort: 'Failed to sell now',
    skipped: 'The purchase was skipped. Check risk brakes or your balance in the System logs tab.',
    skippedShort: 'The sale was skipped. Check risk brakes or your balance in the System logs tab.',
  },
  seedFailWarn:
    'The bot is active, but its first purchase could not be placed yet: {{reason}} It will try again by itself; check its settings if this keeps happening.',
  seedFailWarnShort:
    'The bot is active, but its first sale (short entry) could not be placed yet: {{reason}} It will try again by itself; check its settings if this keeps happening.',
};
