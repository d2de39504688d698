/**
 * Common button labels, and the states of loading and saving.
 */
export const screens = {
  back: 'Back',
  cancel: 'Cancel',
  close: 'Close',
  delete: 'Delete',
  edit: 'Edit',
  save: 'Save',
  loading: 'Loading…',
  saving: 'Saving…',
  saved: 'Saved',
  notSaved: 'Not saved',
};
