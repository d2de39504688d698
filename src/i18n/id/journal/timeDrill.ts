export const timeDrill = {
  timeDrill: {
    back: 'Kembali',
    noTrade: 'tidak ada trade',
    execUnit: 'trade',
    loading: 'Memuat hasil',
    botOnlyDay: 'Hasil hari itu hanya dari bot, jadi tidak ada di log trade.',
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
