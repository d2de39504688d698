/**
 * Warns that API keys without an IP whitelist expire, and labels the button that leads to the
 * keys.
 */
export const ipWhitelist = {
  ipwl: {
    title: 'API keys without an IP whitelist will expire',
    sub: 'Add an IP whitelist to keep your API keys active.',
    aksi: 'Open API Keys',
  },
};
