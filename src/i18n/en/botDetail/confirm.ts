/**
 * English texts for the questions asked before a bot does something with real money or is deleted.
 * Each `consequence` tells what will happen at once, so it has to stay in step with what the
 * action does. `stopClose` and `stopSell` are kept apart: the first speaks of cancelling orders
 * and closing all positions, the second of a reset after which the bot can be activated again.
 * `stopSell` also has a text for a bot without an open position, where nothing is sold. Resuming a
 * short bot has its own wording, because its buys close the position and its sales open it.
 */
export const confirm = {
  confirm: {
    field: {
      maxLossDaily: 'Max loss per day',
      direction: 'Direction',
    },
    resumeStopped: {
      title: 'Resume from STOPPED',
      consequence:
        'The bot places its orders AGAIN: sales of what it still holds, and buys on empty levels (REAL orders on the exchange).',
      consequenceShort:
        'The bot places its orders AGAIN: buys that close the short it still holds, and sales on empty levels (REAL orders on the exchange).',
      confirmLabel: 'Resume',
    },
    stopClose: {
      title: 'Stop & Close',
      consequence: {
        cancel: 'All pending orders are cancelled.',
        closeMarket: 'All positions are closed at MARKET right now.',
      },
    },
    stopSell: {
      title: 'Stop & Sell',
      consequence: {
        flatReset: 'No position is open; the bot is only reset.',
        sellMarket: 'The position is closed at the market price NOW, without waiting for its take profit.',
        backToDeploy: 'The bot is reset to how it was when deployed. Start it again at any time with Activate.',
        statsReset: 'Its statistics start from zero when it is activated again. Its trades stay in the journal.',
      },
    },
    delete: {
      title: 'Delete bot',
      statusSub: 'State: {{status}}',
      confirmLabel: 'Delete',
      consequence: {
        active: 'Pending orders will be cancelled and the remaining position or inventory closed at market right now.',
        permanent:
          "The bot's data is deleted for good (its history stays in the journal for 30 days). This cannot be undone.",
      },
    },
    sellNow: {
      title: 'Sell at market now (open a short)?',
      field: 'Sell (open a short)',
      consequence:
        'Sells for {{amount}} at market now, and opens or adds to a SHORT position. Skips the entry filters this once.',
    },
  },
};
