export const preferences = {
  head: { title: 'Account', desc: 'Language and look, how you sign in, and who is signed in.' },
  prefs: {
    title: 'Preferences',
    language: {
      label: 'Language',
      help: 'The language of the whole application, on all your devices. Notifications come in it too.',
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
