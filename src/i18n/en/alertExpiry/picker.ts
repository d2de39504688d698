/**
 * English texts for choosing an expiry, with two defaults: 30 days or no limit.
 */
export const picker = {
  label: 'Expiration',
  modeDefault: 'Default (30 days)',
  modeDefaultForever: 'Default (no limit)',
  modeNever: 'No limit',
  modeAt: 'Until date',
};
