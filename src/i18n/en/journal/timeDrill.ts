/**
 * Texts for results by time, with short weekday names from Monday on, and a singular and a plural
 * word for trades.
 */
export const timeDrill = {
  timeDrill: {
    noTrade: 'no trades',
    execUnit_one: 'trade',
    execUnit_other: 'trades',
    loading: 'Loading results',
    withBots: 'Result of the day, with grid and DCA bots',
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
