/**
 * Labels the form for changing an alert. Two effects need a warning: fired zones can fire again,
 * and typed keywords replace the old ones instead of joining them.
 */
export const editAlert = {
  title: 'Edit alert',
  enabledLabel: 'On',
  symbol: 'Pair',
  zoneResetWarning: '⚠ After this change, zones that have already fired may fire again.',
  keywordsHint: 'Now: {{now}}. What you type takes their place.',
  saveChanges: 'Save changes',
};
