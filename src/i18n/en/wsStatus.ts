/**
 * Short labels and longer titles for the state of the account connection. A refused session asks
 * for a new sign-in, while a lost connection is retried, counted by {{n}}.
 */
export const wsStatus = {
  labelConnecting: 'Connecting',
  labelReauth: 'Sign in again',
  labelReconnecting: 'Reconnecting',
  titleConnected: 'Account connection open',
  titleConnecting: 'Connecting to your account',
  titleReauth: 'Session refused, please sign in again',
  titleReconnecting: 'Connection lost, reconnecting',
  diagAttempt: 'attempt {{n}}',
  ariaBadge: 'Connection: {{state}}',
};
