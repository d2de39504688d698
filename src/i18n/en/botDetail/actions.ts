/**
 * English texts for what a user does to a bot and how it ended. The `reauth` texts are phrases
 * that name the action, not sentences. The keys with `Short` turn the wording round, because a
 * manual buy on a short bot is a sale. `lifecycle.error` puts `{{action}}` after "Failed to", so
 * it needs a verb such as "pause".
 */
export const actions = {
  reauth: {
    lifecycle: 'changing the status of this bot',
    deleteBot: 'deleting this bot',
    manualBuy: 'buying by hand',
    manualSell: 'selling by hand',
  },
  toast: {
    lifecycle: {
      pause: 'Bot paused.',
      resume: 'Bot resumed.',
      stopCloseReset: 'Position closed. The bot is reset; start it again with Activate.',
      stopClose: 'Bot stopped and position closed. It is now ARCHIVED and cannot be resumed.',
      error: 'Failed to {{action}} the bot',
    },
    delete: {
      success: 'Bot deleted. Its orders were cancelled and its position closed.',
      error: 'Failed to delete the bot',
    },
    manualBuy: {
      success: 'Manual buy executed.',
      successShort: 'Manual sell executed.',
      skipped: 'The purchase was skipped. Check risk brakes or your balance in the System logs tab.',
      skippedShort: 'The sale was skipped. Check risk brakes or your balance in the System logs tab.',
      error: 'The manual buy failed',
      errorShort: 'The manual sell failed',
    },
  },
};
