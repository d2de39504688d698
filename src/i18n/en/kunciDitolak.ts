/**
 * Labels of a notice about an API key: replace the key, or dismiss the notice.
 */
export const kunciDitolak = {
  cta: 'Replace key',
  tutupAria: 'Dismiss the API key notice',
};
