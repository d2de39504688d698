/**
 * English texts for the head of the account screen and for the choice of language, theme and time
 * zone. The keys `id` and `en` are the same codes that the catalogue switches between.
 */
export const preferences = {
  head: { title: 'Account', desc: 'Language and appearance, how you sign in, and which devices are signed in.' },
  prefs: {
    title: 'Preferences',
    language: {
      label: 'Language',
      help: 'Used in the whole application, on all your devices, and in notifications.',
      id: 'Indonesia',
      en: 'English',
    },
    theme: {
      label: 'Theme',
      help: 'System follows the setting of your device.',
      dark: 'Dark',
      light: 'Light',
      system: 'System',
    },
    timezone: {
      label: 'Time zone',
      help: 'All times are shown in this zone, and your trading days begin at its midnight.',
    },
  },
};
