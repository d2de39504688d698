export const screens = {
  back: 'Back',
  saving: 'Saving…',
  saved: 'Saved',
  notSaved: 'Not saved',
};
