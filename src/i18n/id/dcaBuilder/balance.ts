/** Available balance, in the head of all builders. */
export const balance = {
  balanceAvailLabel: 'Tersedia',
  balanceAvailHint: 'untuk bot baru',
};
