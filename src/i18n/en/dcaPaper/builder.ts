/**
 * Introduces a paper bot, which follows real prices with pretend money and therefore needs no
 * exchange key.
 */
export const builder = {
  builderTitle: 'New paper bot',
  builderBadge: 'PAPER',
  builderNote: 'This bot trades at real prices, but without money. No exchange key is needed.',
  startEquityLabel: 'Starts with',
};
