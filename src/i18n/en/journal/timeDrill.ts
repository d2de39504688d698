export const timeDrill = {
  timeDrill: {
    back: 'Back',
    noTrade: 'no trades',
    execUnit: 'trades',
    failed: 'The figures of this period could not be loaded.',
    dow: {
      mon: 'Mon',
      tue: 'Tue',
      wed: 'Wed',
      thu: 'Thu',
      fri: 'Fri',
      sat: 'Sat',
      sun: 'Sun',
    },
  },
};
