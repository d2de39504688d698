export const setup = {
  setupChecklist: 'Setup checklist',
  rdy: {
    api_key: 'Exchange API key connected',
    withdraw_off: 'Withdraw permission off',
    telegram: 'Telegram linked',
    breaker: 'Risk protection active',
    default_exchange: 'Primary exchange ready',
    watchlist: 'Watchlist prepared',
  },
  rdyStatus: { done: 'done', todo: 'to do', unknown: 'unknown' },
};
