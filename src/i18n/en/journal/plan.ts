/**
 * Headings of a trading day's plan in three parts, and the note on a plan carried over, with its
 * {{date}}.
 */
export const plan = {
  plan: {
    carryFrom: 'Planned on {{date}}',
    carryDismiss: 'Hide this plan',
    section1Title: 'Get ready',
    section1Sub: 'before the first trade',
    section2Title: 'Know your playbooks',
    section2Sub: 'what you trade, and when',
    section3Title: 'Look back',
    section3Sub: 'after the last trade',
  },
};
