/**
 * English texts for the email address and the password of an account. The email texts cover its
 * verification, with a text for each outcome of sending the link again. None has a placeholder, so
 * they are shown as they stand. `pwSecurityNote` announces that a password change signs out all
 * sessions, so it has to change together with that behaviour.
 */
export const login = {
  pwCurrentPh: 'Current password',
  email: {
    title: 'Email and sign-in',
    label: 'Email',
    help: 'You sign in with this address, and messages about your security go there.',
    verified: 'Verified',
    notVerified: 'Not verified yet',
    resend: {
      cta: 'Send the link again',
      busy: 'Sending…',
      sent: 'Verification link sent. Please check your inbox or spam folder.',
      alreadyVerified: 'This address is verified already.',
      failed: 'Failed to send. Please try again shortly.',
      error: 'Failed to send the verification link.',
    },
  },
  password: {
    label: 'Password',
    help: 'At least 12 characters are recommended, and a password that you use nowhere else.',
    change: 'Change password',
  },
  pwNewPh: 'New password',
  pwRepeatPh: 'New password again',
  pwSecurityNote: 'For security, changing your password signs out all sessions. You will need to sign in again.',
  pwSaveBtn: 'Save password',
  pwMismatch: 'New password confirmation does not match',
  pwChangeFail: 'Failed to change password',
};
