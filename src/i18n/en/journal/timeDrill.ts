export const timeDrill = {
  timeDrill: {
    noTrade: 'no trades',
    execUnit_one: 'trade',
    execUnit_other: 'trades',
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
