/**
 * Names the restart of a bot twice: reauth as a lower-case phrase that fits inside a sentence,
 * errGagal as a message of its own.
 */
export const actions = {
  reauth: 'restarting this bot',
  errGagal: 'Failed to restart the bot',
};
