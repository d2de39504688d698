export const oauthComplete = {
  loading: 'One moment, logging you in…',
  error: 'Logging in didn’t work. Try again from the login page.',
  toLogin: 'Go to the login page',
};
