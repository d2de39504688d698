/**
 * Text shown while a week of the journal loads.
 */
export const weekly = {
  weekly: {
    loading: 'Loading the week',
  },
};
