/**
 * English texts for the screen with the exchange keys. `introBlurb` and `trustMeta` contain `<b>`
 * and need RichText with a renderer for `b`; through plain `translate` the tags would show as
 * written.
 */
export const apiKeysScreen = {
  subheadLabel: 'Exchange access',
  connectedChip: '{{count}} connected',
  introBlurb:
    'Corvane trades on <b>your own exchange accounts</b>, with API keys that you can replace or revoke at any time.',
  ipWhitelistGuide: 'IP whitelist guide',
  connectNewKey: 'Connect new API key',
  trustTitle: 'Your funds stay at your exchange.',
  trustMeta: 'Keys are stored <b>encrypted</b>. After that only their last characters are shown.',
  loadingCredentials: 'Loading API keys',
  errorCredentials: 'The API keys could not be loaded.',
};
