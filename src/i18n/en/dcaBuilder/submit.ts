/**
 * Words the saving and testing of a DCA bot. New leverage waits for the next deal, so an open deal
 * is unaffected by the edit.
 */
export const submit = {
  reauthDeploy: 'saving a DCA bot',
  deployFailed: 'Failed to save the DCA bot',
  editLevNextDeal: 'The new leverage applies from the next deal; the open one keeps the old leverage.',
  backtestFailed: 'The backtest could not be run',
};
