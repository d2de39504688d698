/**
 * Texts for finishing a sign-in: the wait, the failure and the way back.
 */
export const oauthComplete = {
  loading: 'One moment, signing you in…',
  error: 'Signing in didn’t work. Try again from the sign-in page.',
  toLogin: 'Go to the sign-in page',
};
