/**
 * Labels of the account's safety rules, with how many are on, and a link to the bots.
 */
export const safety = {
  safety: {
    title: "Your account's safety rules: open their settings",
    label: 'Safety rules',
    active: '{{count}} on',
    off: 'off',
    botsLink: 'Bots',
    botsTip: 'Open your bots',
  },
};
