/**
 * Labels a dialog for risky actions. The token comes in as a value, so the prompt must be given
 * the very word that the input is compared with.
 */
export const confirmDanger = {
  cancel: 'Cancel',
  closeAria: 'Close without doing it',
  tokenPrompt: 'Type {{token}} to continue',
  fieldScope: 'Closes',
  scopeAutoOnly: 'AUTO positions only',
  fieldOpenAuto: 'Open AUTO positions',
  fieldToClose: 'Pairs',
  fieldExposure: 'Exposure',
};
