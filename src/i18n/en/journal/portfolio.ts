/**
 * Labels for capital split by main and bot accounts, with a tip for a bot account whose capital is
 * not tracked yet.
 */
export const portfolio = {
  portfolio: {
    title: 'Capital',
    sub: 'Measured since {{date}}',
    mainRow: 'Main account',
    botRow: 'Bot account',
    botRowTip: "This bot account's capital is not tracked yet",
    totalBot: 'All bot accounts',
    totalManual: 'All main accounts',
    totalClickHint: 'Show the parts of main and bot accounts',
  },
};
