export const editAlert = {
  title: 'Edit alert',
  enabledLabel: 'On',
  symbol: 'Pair',
  zoneResetWarning:
    '⚠ Editing a zone resets tracked_zones. The zone dedupe history is lost, so older zones may fire again.',
  keywordsHint: 'Now: {{now}}. What you type takes their place.',
  saveChanges: 'Save changes',
  saving: 'Saving…',
};
