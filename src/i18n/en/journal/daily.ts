/**
 * Labels the day view and its account filter. The filter does not narrow equity, which
 * filteredNote makes clear.
 */
export const daily = {
  daily: {
    account: 'Account',
    acctAll: 'All',
    acctBot: 'Bot',
    acctManual: 'Manual',
    filteredNote: 'Equity always shows the whole account.',
    loading: 'Loading the day',
  },
};
