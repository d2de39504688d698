/**
 * Indonesian texts for results by time, with three-letter weekday names from Monday to Sunday and
 * a loading text.
 */
export const timeDrill = {
  timeDrill: {
    noTrade: 'tidak ada trade',
    execUnit: 'trade',
    loading: 'Memuat hasil',
    withBots: 'Hasil sehari, dengan bot grid dan DCA',
    dow: {
      mon: 'Sen',
      tue: 'Sel',
      wed: 'Rab',
      thu: 'Kam',
      fri: 'Jum',
      sat: 'Sab',
      sun: 'Min',
    },
  },
};
