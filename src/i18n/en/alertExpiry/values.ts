/**
 * English texts for showing an expiry; `valueNever` takes the place of a date.
 */
export const values = { rowLabel: 'Valid until', valueNever: 'no limit' };
