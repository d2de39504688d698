export const ui = {
  busy: 'in progress',
  retry: 'Retry',
  outdated: 'Could not be refreshed.',
};
