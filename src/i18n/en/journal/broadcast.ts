/**
 * Labels the dismissal of a notice, which the tip describes as lasting.
 */
export const broadcast = {
  broadcast: {
    dismiss: 'Dismiss',
    dismissTip: 'Do not show this again',
  },
};
