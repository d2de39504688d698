/**
 * Reports the saving of a grid bot. Saving does not start trading; the bot must still be activated
 * in the list.
 */
export const submit = {
  reauthDeploy: 'saving a grid bot',
  errDeployFailed: 'Failed to save the grid bot',
  toastDeployed: 'Grid bot created. Activate it in the list to start trading.',
  savedChanges: 'Changes saved.',
  savedBreaker: "The bot's brakes were saved.",
};
