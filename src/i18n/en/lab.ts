/**
 * Heading and tabs of a place to try bots on live prices without touching the balance.
 */
export const lab = {
  title: 'Lab',
  subtitle: 'Try a bot on live prices. Nothing here touches your balance.',
  tabPaper: 'Paper bots',
  tabBacktest: 'History',
};
