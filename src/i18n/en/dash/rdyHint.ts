/**
 * Tells the user how to complete an open item of the setup checklist. The keys mostly repeat those
 * of rdy in dash/setup, but two items have two hints: api_key_rejected covers a key that exists
 * but was refused, and the withdrawal check splits into permission found on and permission that
 * cannot be read. ex is the exchange name.
 */
export const rdyHint = {
  rdyHint: {
    api_key: 'Connect an exchange API key in the API Keys tab.',
    api_key_rejected:
      'The exchange rejected the connected API key (expired or revoked). Replace it in the API Keys tab.',
    withdrawOn: 'Withdraw permission is ON at {{ex}}. Turn it off on the exchange side, Read + Trade is enough.',
    withdrawUnknown:
      'Cannot be checked automatically at {{ex}}. Make sure Withdraw permission is off on the exchange side.',
    telegram: 'Link Telegram in Settings > Account for notifications and bot control.',
    breaker: 'Enable at least one guard (daily loss limit, max leverage, require SL) in Settings > Bot Configuration.',
    default_exchange: 'Add an API key for your primary exchange ({{ex}}).',
    watchlist: 'Add pairs to your watchlist so scans and signals focus on your markets.',
  },
};
