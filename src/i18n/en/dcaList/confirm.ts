/**
 * Words the dialogs that come before an action on a DCA bot. Texts for short bots have their own
 * keys, because there the entry is a sale and the loss grows as the price rises; using the long
 * text would state the wrong direction. An immediate entry bypasses the filter once and leaves it
 * on for later ones.
 */
export const confirm = {
  confirm: {
    upTo: 'up to {{amount}}',
    buyNow: {
      title: 'Buy at market now?',
      titleShort: 'Sell at market now (open a short)?',
      warnFilter: 'It enters at the market right away and skips your trend filter this once.',
      warnFilterShort:
        'It opens or adds to a SHORT position at the market price and skips your entry filter this once.',
      label: 'Yes, buy now',
      labelShort: 'Yes, sell now',
    },
    sellNow: { field: 'Sell (open a short)' },
    activate: { title: 'Activate DCA bot', label: 'Activate' },
    delete: { title: 'Delete DCA bot', statusSub: 'Status: {{status}}' },
    consequence: {
      activate: 'The bot will buy for real on the exchange as scheduled (not a simulation).',
      activateShort:
        'The bot will enter short for real (market SELL orders) on the exchange as scheduled (not a simulation). It gains when the price falls; the loss grows when the price rises.',
      delete: 'The record is deleted for good. This cannot be undone.',
    },
  },
};
