export const timeDrill = {
  timeDrill: {
    back: 'Back',
    noTrade: 'no trades',
    execUnit: 'trades',
    loading: 'Loading results',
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
