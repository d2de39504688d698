/**
 * English texts for linking a Telegram account, from the prompt through the confirmation to the
 * result. The confirmation names what the linked account may do, receive notifications and trade,
 * because a link could also have come from somebody else. The texts under `linkError` are kept
 * apart by cause, even where two causes read the same: `invalidState` and `stateMismatch` share
 * their wording, as do `linkFail` and `generic`. Only `linked.id` has a placeholder,
 * `{{telegramId}}`.
 */
export const telegram = {
  telegram: {
    field: {
      label: 'Telegram',
      help: 'The bot sends what you tick for Telegram under Notifications. You can also trade by sending it commands.',
    },
    loadFailed: 'Could not be loaded.',
    notConfigured: '⚠ Telegram login is not available yet.',
    linked: { id: 'Linked · ID {{telegramId}}' },
    unlink: { cta: 'Unlink', busy: 'Unlinking…' },
    connectPrompt: 'Not linked yet.',
    connect: { cta: 'Connect Telegram', busy: 'Opening Telegram…' },
    processing: 'Linking…',
    startError: 'Failed to start the Telegram link process.',
    confirm: {
      title: 'Link this Telegram account?',
      source: 'You opened a link that connects a Telegram account. Continue only if you asked the bot for it yourself.',
      power: 'That Telegram account will receive your notifications, and can trade for you by sending commands.',
      cta: 'Yes, it is mine',
    },
    linkNotice: {
      ok: 'Telegram has been successfully linked to this account.',
      tokenError: 'This Telegram link could not be used. Ask the bot for a new one.',
    },
    linkError: {
      alreadyLinkedOther: 'This Telegram account is already linked to another account.',
      stateCookieMissing: 'The link session has expired or the cookie is missing. Please try again.',
      invalidState: 'This Telegram link attempt is no longer valid. Please start again.',
      stateMismatch: 'This Telegram link attempt is no longer valid. Please start again.',
      tokenExchangeFail: 'Failed to verify Telegram. Please try again.',
      invalidSignature: 'Could not verify the data from Telegram. Please try again.',
      linkFail: 'Failed to link Telegram. Please try again.',
      userInvalid: 'Invalid session. Please log in again.',
      generic: 'Failed to link Telegram. Please try again.',
    },
  },
};
