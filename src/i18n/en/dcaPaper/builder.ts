export const builder = {
  builderTitle: 'New paper bot',
  builderBadge: 'PAPER',
  builderNote: 'This bot trades at real prices, but with nothing. No exchange key is needed.',
  startEquityLabel: 'Begins with',
};
