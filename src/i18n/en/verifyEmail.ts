/**
 * Texts for verifying an email address through a link. error leaves open whether the address is
 * verified, since a used link may already have done it, and points to Settings for the answer.
 */
export const verifyEmail = {
  title: 'Verify your email address',
  verifying: 'Checking the link…',
  success: 'Your email address is verified. You’ll get to the sign-in page in a moment.',
  error:
    'The link may have been used or have expired. Settings shows whether your email address is verified, and can send a new link.',
  incomplete: 'This link is incomplete. Open it again from the email we sent.',
  notRedirected: 'Still here? Go to the sign-in page',
  toLogin: 'Go to the sign-in page',
};
