/**
 * Texts for asking for the password again before an action. {{what}} names that action, and
 * whatDefault reads as a general name for it: “Your password is needed for: this action.”
 * globalDesc tells the user to repeat the action afterwards, globalDescAwaited that it continues
 * by itself, so the choice has to match what really happens. The twofa texts are for actions that
 * need two-step verification first.
 */
export const reauthModal = {
  relogin: 'Sign in again',
  descDefault: 'You signed in a while ago. Enter your password to continue.',
  passwordPlaceholder: 'Password of this account',
  verifying: 'Checking…',
  passwordRequired: 'Enter your password first.',
  wrongPassword: 'Wrong password. Try again.',
  totpError:
    'This account uses two-step verification. Enter the code from your authenticator app, or one of your recovery codes.',
  loginFailed: 'Signing in did not work. Check your connection and try again.',
  whatDefault: 'this action',
  globalTitle: 'Sign in again to continue',
  globalDesc: 'Your password is needed for: {{what}}. After signing in, repeat the action.',
  globalDescAwaited: 'Your password is needed for: {{what}}. After signing in, it continues by itself.',
  twofaTitle: 'Turn on two-step verification',
  twofaDesc: 'Two-step verification is needed for: {{what}}. Turn it on in Settings first.',
  later: 'Later',
  setupTwofaNow: 'Turn it on now',
};
