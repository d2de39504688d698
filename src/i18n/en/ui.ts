/**
 * Short texts for a part that is busy, can't be shown or could not be refreshed.
 */
export const ui = {
  busy: 'in progress',
  partFailed: 'This part can’t be shown',
  retry: 'Retry',
  outdated: 'Could not be refreshed.',
};
