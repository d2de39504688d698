/**
 * Words the results of actions on a DCA bot. Keys ending in Short serve bots that enter by
 * selling. A skipped entry is not an error: a brake or the balance held it back, and the text
 * points to the logs.
 */
export const actions = {
  reauth: {
    activateBot: 'activating the DCA bot',
    manageBot: 'managing the DCA bot',
  },
  error: {
    activate: 'Failed to activate the DCA bot',
    action: 'Failed to change the DCA bot',
  },
  buyNow: {
    error: 'Failed to buy now',
    errorShort: 'Failed to sell now',
    skipped: 'The purchase was skipped. Check risk brakes or your balance in the System logs tab.',
    skippedShort: 'The sale was skipped. Check risk brakes or your balance in the System logs tab.',
  },
};
