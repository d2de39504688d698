/**
 * Words grid bot actions: reauth texts are phrases for use inside a sentence, err texts are
 * complete messages.
 */
export const actions = {
  reauthActivateBot: 'activating the grid bot',
  reauthManageBot: 'managing the grid bot',
  errActivateFailed: 'Failed to activate the grid bot',
  errActionFailed: 'Failed to change the grid bot',
};
