export const ui = {
  busy: 'in progress',
  retry: 'Retry',
};
