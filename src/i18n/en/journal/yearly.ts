/**
 * Texts for a year of the journal: loading, failure, best and worst month.
 */
export const yearly = {
  yearly: {
    loading: 'Loading the year',
    error: 'The year could not be loaded.',
    bestMonth: 'Best month',
    worstMonth: 'Worst month',
  },
};
