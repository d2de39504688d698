export const verifyEmail = {
  title: 'Verify your e-mail address',
  verifying: 'Checking the link…',
  success: 'Your e-mail address is verified. You’ll get to the login page in a moment.',
  error:
    'Your e-mail address wasn’t verified. The link may have been used or have expired. You can ask for a new one in Settings.',
  incomplete: 'This link is incomplete. Open it again from the e-mail we sent.',
  notRedirected: 'Still here? Go to the login page',
  toLogin: 'Go to the login page',
};
