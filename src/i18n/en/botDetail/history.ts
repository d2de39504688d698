/**
 * English texts for the trades and the logs of a bot. The toolbar texts are looked up without
 * their ending, and `count` selects the form: 1 gives "The latest 1 trade", 3 gives "The latest 3
 * trades". The audit log states that its times are in UTC.
 */
export const history = {
  history: {
    toolbar: {
      grid_one: 'The latest {{count}} trade',
      grid_other: 'The latest {{count}} trades',
      dca_one: 'The latest {{count}} trade (buys and sales)',
      dca_other: 'The latest {{count}} trades (buys and sales)',
    },
    th: {
      time: 'Time',
      side: 'Side',
      price: 'Price',
      qty: 'Quantity',
      notional: 'Notional',
      margin: 'Margin',
      pnl: 'PnL',
      gridLevel: 'Level',
      avgAfter: 'Avg after',
      reason: 'Reason',
    },
  },
  logs: {
    title: 'System logs',
    grid: {
      title: 'Audit log',
      eventsChip: '{{count}} lines, times in UTC',
      empty: 'Nothing here yet. The audit log fills once the bot is active and places orders.',
    },
    dca: {
      placeholder: 'Nothing here yet. Lines appear once the bot places orders.',
    },
  },
};
