/**
 * English texts for the results of actions. In `telegramTerhubung` the placeholder follows the
 * word directly, so its value brings its own space, and an empty value gives "Telegram linked."
 */
export const aksiHasil = {
  telegramTerhubung: 'Telegram linked{{name}}.',
  telegramBelumSinkron:
    'Telegram is linked, but the bot does not know yet. If it does not respond soon, unlink Telegram and connect it again.',
  digestTerkirim: '{{sym}} digest sent. H1/H4 zones: {{n}}',
  digestGagal: 'The {{sym}} digest could not be sent. Check your Telegram and email links',
  signalDieksekusi: 'Signal executed',
  signalTersimpan: 'Pending signal saved',
};
