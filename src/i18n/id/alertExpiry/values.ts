/**
 * Indonesian label for an alert's expiry, and the words for none.
 */
export const values = { rowLabel: 'Berlaku sampai', valueNever: 'tanpa batas' };
