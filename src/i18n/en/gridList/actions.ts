export const actions = {
  reauthActivateBot: 'activating the grid bot',
  reauthManageBot: 'managing the grid bot',
  errActivateFailed: 'Failed to activate the grid bot',
  errActionFailed: 'Failed to change the grid bot',
  seedFailWarn:
    'The bot is active, but its first order could not be placed yet: {{reason}} It will try again by itself; check its settings if this keeps happening.',
};
