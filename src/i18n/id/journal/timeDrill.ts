export const timeDrill = {
  timeDrill: {
    back: 'Kembali',
    noTrade: 'tidak ada transaksi',
    execUnit: 'transaksi',
    failed: 'Angka periode ini tidak dapat dimuat.',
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
