export const resetPassword = {
  title: 'Reset your password',
  body: 'Choose a new password with at least 8 characters. All devices will be logged out.',
  newPh: 'New password',
  confirmPh: 'Repeat the new password',
  submit: 'Save password',
  success: 'Your new password is set. You’ll get to the login page in a moment.',
  invalidToken:
    'Your password wasn’t changed. The link may have been used or have expired. Ask for a new one on the login page.',
  incomplete: 'This link is incomplete. Open it again from the e-mail we sent.',
  mismatch: 'The two passwords differ. Type them again.',
  tooShort: 'At least 8 characters.',
  toLogin: 'Go to the login page',
};
