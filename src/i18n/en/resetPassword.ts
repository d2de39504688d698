/**
 * Texts for setting a new password from an emailed link. An incomplete link has another message
 * than one that was used or has expired. The minimum of 8 characters stands in both body and
 * tooShort, which have to agree.
 */
export const resetPassword = {
  title: 'Reset your password',
  body: 'Choose a new password with at least 8 characters. All devices will be signed out.',
  newPh: 'New password',
  confirmPh: 'Repeat the new password',
  submit: 'Save password',
  success: 'Your new password is set. You’ll get to the sign-in page in a moment.',
  invalidToken:
    'The link may have been used or have expired. Try the new password on the sign-in page, or ask for a new link there.',
  incomplete: 'This link is incomplete. Open it again from the email we sent.',
  mismatch: 'The two passwords differ. Type them again.',
  tooShort: 'At least 8 characters.',
  toLogin: 'Go to the sign-in page',
};
