export const confirmDanger = {
  cancel: 'Cancel',
  closeAria: 'Close without doing it',
  tokenPrompt: 'Type {{token}} to continue',
};
