/**
 * Splits the phrase "Available for new bots" into label and hint; reword both together.
 */
export const balance = {
  balanceAvailLabel: 'Available',
  balanceAvailHint: 'for new bots',
};
